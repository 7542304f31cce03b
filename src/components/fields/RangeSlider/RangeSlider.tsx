/*
 * Draws a track with two thumbs and turns drags and single steps into ranges of whole numbers. The
 * range belongs to the owner: onChange offers a new one, and the thumbs move when it comes back as
 * a prop. Touching a thumb records the start of a drag, and each movement is reckoned from that
 * start, so rounding does not add up. The width and the drag are kept in refs, since handlers
 * alone read them.
 */
import { useRef } from 'react';
import { type GestureResponderEvent, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { FORWARD, GRIP_SIZE, SliderThumb, THUMB_SIZE } from '@/components/fields/TRSlider/SliderThumb';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { moveThumb, type Range, type Thumb, toShare } from './moves';

interface RangeSliderProps {
  range: Range;
  min: number;
  max: number;
  /** Hears every whole number that a thumb passes. */
  onChange: (range: Range) => void;
  /** What the range is of. */
  label: string;
  testID: string;
}

/**
 * pageX and start stay as they were at the touch, while the range prop goes on changing during the
 * drag.
 */
interface Drag {
  pageX: number;
  start: Range;
  /** Not known while both thumbs stand on one value: the first movement decides. */
  thumb?: Thumb;
}

const THUMBS = [
  { thumb: 'from', other: 'to', name: 'From' },
  { thumb: 'to', other: 'from', name: 'To' },
] as const;

/** A track with two thumbs. They may meet, but not pass each other. */
export function RangeSlider({ range, min, max, onChange, label, testID }: RangeSliderProps) {
  const { primary } = useCustomizationColors();
  // It is 0 until the first layout, and toValues then gives 0 instead of dividing by it. With a
  // width of 200 and values from 0 to 100, a way of 50 means 25 times FORWARD.
  const width = useRef(0);
  const drag = useRef<Drag>(undefined);

  /** What a way on the screen means on the track. */
  const toValues = (way: number): number => width.current && ((FORWARD * way) / width.current) * (max - min);

  // Movements within the same whole number report nothing. The result tells move whether the range
  // has really changed.
  const change = (changed: Range): boolean => {
    const hasMoved = changed.from !== range.from || changed.to !== range.to;
    if (hasMoved) onChange(changed);
    return hasMoved;
  };

  // The touched thumb is not always the nearest one, as two close grips can overlap. Both
  // distances are measured in values from the middle of the touched grip: with the other thumb 3
  // away and the press at 2, the other is 1 away and is taken. A gap of 0 leaves the choice to
  // move.
  const grab = (thumb: Thumb, other: Thumb, { nativeEvent }: GestureResponderEvent) => {
    const pressed = toValues(nativeEvent.locationX - GRIP_SIZE / 2);
    const gap = range[other] - range[thumb];
    const nearest = Math.abs(pressed - gap) < Math.abs(pressed) ? other : thumb;
    drag.current = { pageX: nativeEvent.pageX, start: range, thumb: gap === 0 ? undefined : nearest };
    // On Android this keeps the views around it from scrolling.
    return true;
  };

  const move = ({ nativeEvent }: GestureResponderEvent) => {
    if (!drag.current) return;
    const { pageX, start, thumb: grabbed } = drag.current;
    const way = toValues(nativeEvent.pageX - pageX);
    // Where both stand on one value, a way back can only move "from" and a way forward only "to",
    // since neither may pass the other.
    const thumb = grabbed ?? (way < 0 ? 'from' : 'to');
    // The thumb is settled once the range has changed. With both on 5, a way of -0.4 rounds back
    // to 5 and leaves the choice open. Once settled, the same thumb is used until the next touch.
    if (change(moveThumb(start, thumb, start[thumb] + way, min, max))) drag.current.thumb = thumb;
  };

  // A step starts from the present range and needs no drag.
  const step = (thumb: Thumb, by: number) => change(moveThumb(range, thumb, range[thumb] + by, min, max));

  // The bar and the thumbs are placed by the same shares, so they stay in line.
  const [start, end] = [toShare(range.from, min, max), toShare(range.to, min, max)];
  return (
    <View
      onLayout={({ nativeEvent }: LayoutChangeEvent) => {
        width.current = nativeEvent.layout.width;
      }}
      style={styles.slider}
      testID={testID}
    >
      <View style={styles.track}>
        <View
          style={[
            styles.chosen,
            { start: toPercent(start), width: toPercent(Math.max(end - start, 0)), backgroundColor: primary },
          ]}
        />
      </View>
      {THUMBS.map(({ thumb, other, name }) => (
        <SliderThumb
          key={thumb}
          aria-label={`${label}, ${t(name)}`}
          aria-valuemax={thumb === 'from' ? range.to : max}
          aria-valuemin={thumb === 'from' ? min : range.from}
          aria-valuenow={range[thumb]}
          aria-valuetext={String(range[thumb])}
          onResponderGrant={(event) => grab(thumb, other, event)}
          onResponderMove={move}
          onResponderTerminationRequest={() => false}
          onStartShouldSetResponder={() => true}
          onStep={(by) => step(thumb, by)}
          share={thumb === 'from' ? start : end}
          testID={`${testID}_${thumb}`}
        />
      ))}
    </View>
  );
}

/**
 * The const assertion keeps the type of a number followed by a percent sign, which styles accept
 * where a plain string would not do. A share of 0.25 becomes 25%.
 */
const toPercent = (share: number) => `${100 * share}%` as const;

const TRACK_HEIGHT = 4;

/**
 * The side margins are not part of the measured width, so width.current is the length of the track
 * itself.
 */
const styles = StyleSheet.create({
  slider: { height: THUMB_SIZE, marginHorizontal: THUMB_SIZE / 2, justifyContent: 'center' },
  track: {
    ...highContrast.hiddenEdge,
    height: TRACK_HEIGHT,
    borderRadius: TRACK_HEIGHT / 2,
    backgroundColor: defaultColors.foundations.background,
  },
  chosen: { position: 'absolute', height: TRACK_HEIGHT },
});
