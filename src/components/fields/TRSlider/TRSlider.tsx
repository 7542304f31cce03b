import { useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { toShare } from '@/components/fields/RangeSlider/moves';
import { useHeldPager } from '@/components/hooks/useHeldPager';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { clamp } from '@/utils/numbers';
import { FORWARD, GRIP_SIZE, inBrowser, SliderThumb, THUMB_SIZE } from './SliderThumb';

interface TRSliderProps {
  value: number;
  min?: number;
  max: number;
  /** By which an arrow key moves it. */
  step: number;
  /** What screen readers say of a value. */
  describe: (value: number) => string;
  label: string;
  isDisabled?: boolean;
  /** Runs from left to right in every language. Its owner lays it out so. */
  isNeverMirrored?: boolean;
  onSlidingStart?: () => void;
  /** While the thumb is on its way. */
  onChange?: (value: number) => void;
  /** At the end of the way, and after each key. */
  onSlidingComplete?: (value: number) => void;
  thumbStyle?: StyleProp<ViewStyle>;
  /** Of the track before the thumb. By default the company's colour. */
  minimumTrackColor?: string;
  maximumTrackColor?: string;
  style?: StyleProp<ViewStyle>;
  testID: string;
}

/** A track with one thumb, which goes to where the track is pressed. */
export function TRSlider({
  value,
  min = 0,
  max,
  step,
  describe,
  label,
  isDisabled = false,
  isNeverMirrored = false,
  onSlidingStart,
  onChange,
  onSlidingComplete,
  thumbStyle,
  minimumTrackColor,
  maximumTrackColor = defaultColors.foundations.background,
  style,
  testID,
}: TRSliderProps) {
  const { primary } = useCustomizationColors();
  const width = useRef(0);
  /** Where the finger went down on the screen, and on the track. */
  const press = useRef({ pageX: 0, x: 0 });
  /** While a finger holds the thumb, its owner's value does not move it. */
  const [held, setHeld] = useState<number>();
  useHeldPager(held !== undefined);
  const shown = held ?? value;
  const forward = isNeverMirrored ? 1 : FORWARD;

  const findValue = (pageX: number): number => {
    const x = press.current.x + pageX - press.current.pageX;
    const way = forward > 0 ? x : width.current - x;
    return width.current ? clamp(min + (way / width.current) * (max - min), min, max) : shown;
  };
  const hold = ({ nativeEvent }: GestureResponderEvent) => {
    const target = findValue(nativeEvent.pageX);
    setHeld(target);
    onChange?.(target);
  };
  const grab = (event: GestureResponderEvent) => {
    const { pageX, locationX } = event.nativeEvent;
    press.current = { pageX, x: locationX - GRIP_SIZE / 2 };
    onSlidingStart?.();
    hold(event);
    // On Android this keeps the views around it from scrolling.
    return true;
  };
  const release = ({ nativeEvent }: GestureResponderEvent) => {
    setHeld(undefined);
    onSlidingComplete?.(findValue(nativeEvent.pageX));
  };
  const move = (direction: number) => {
    const target = clamp(value + direction * step, min, max);
    onChange?.(target);
    onSlidingComplete?.(target);
  };

  const share = toShare(shown, min, max);
  return (
    <View
      onLayout={({ nativeEvent }: LayoutChangeEvent) => {
        width.current = nativeEvent.layout.width;
      }}
      style={[styles.slider, style]}
      testID={testID}
    >
      <View style={[styles.track, { backgroundColor: maximumTrackColor }]}>
        <View style={[styles.track, { width: `${100 * share}%`, backgroundColor: minimumTrackColor ?? primary }]} />
      </View>
      <SliderThumb
        aria-disabled={isDisabled}
        aria-label={label}
        aria-valuemax={max}
        aria-valuemin={min}
        aria-valuenow={shown}
        aria-valuetext={describe(shown)}
        forward={forward}
        onStep={move}
        share={share}
        testID={`${testID}_thumb`}
        thumbStyle={thumbStyle}
      />
      {!isDisabled && (
        <View
          onResponderGrant={grab}
          onResponderMove={hold}
          onResponderRelease={release}
          onResponderTerminate={release}
          onResponderTerminationRequest={() => false}
          onStartShouldSetResponder={() => true}
          style={[styles.pressArea, inBrowser]}
          testID={`${testID}_track`}
        />
      )}
    </View>
  );
}

const TRACK_HEIGHT = 4;

const styles = StyleSheet.create({
  slider: { height: THUMB_SIZE, marginHorizontal: THUMB_SIZE / 2, justifyContent: 'center' },
  track: { ...highContrast.hiddenEdge, height: TRACK_HEIGHT, borderRadius: TRACK_HEIGHT / 2 },
  // Above the thumb: a press is measured from the start of what it meets.
  pressArea: {
    position: 'absolute',
    top: (THUMB_SIZE - GRIP_SIZE) / 2,
    start: -GRIP_SIZE / 2,
    end: -GRIP_SIZE / 2,
    height: GRIP_SIZE,
  },
});
