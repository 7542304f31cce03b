import { useLayoutEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { dragging } from '@/platform/dragging';
import { getPressPlace } from '@/platform/pressPlace';
import { takeArrowKeys } from '@/utils/arrowKeys';
import { clamp } from '@/utils/numbers';
import { Label } from './Label';
import { ROW_GAP, ROW_HEIGHT, rowStyles } from './rows';
import { DRAG_TAG_STYLES } from './tagStyles';

interface DraggedRowProps {
  /** HTML. */
  label: string;
  /** What a screen reader says. */
  name: string;
  /** The place that it has in the list, and the one where it stands while another row passes. From 0 to `last`. */
  from: number;
  place: number;
  last: number;
  isLifted: boolean;
  /** The row was lifted last, and passes above the others until it lies. */
  isUppermost: boolean;
  isEnabled: boolean;
  onLift: () => void;
  /** Called with the place that the row would take. */
  onPass: (place: number) => void;
  onDrop: (place: number) => void;
  /** Called with the number of places that a key moves the row. */
  onStep: (by: number) => void;
}

const WAY = ROW_HEIGHT + ROW_GAP;
const GRIP_SIZE = 20;
const grip = { width: GRIP_SIZE, height: GRIP_SIZE };

const STEPS = new Map([
  ['ArrowUp', -1],
  ['ArrowDown', 1],
]);

export function DraggedRow({
  label,
  name,
  from,
  place,
  last,
  isLifted,
  isUppermost,
  isEnabled,
  onLift,
  onPass,
  onDrop,
  onStep,
}: DraggedRowProps) {
  const [top] = useState(() => new Animated.Value(place * WAY));
  const [height] = useState(() => new Animated.Value(0));

  useLayoutEffect(() => {
    const go = (value: Animated.Value, toValue: number) =>
      Animated.timing(value, { toValue, duration: 150, useNativeDriver: true }).start();
    go(height, isLifted ? 1 : 0);
    if (!isLifted) go(top, place * WAY);
  }, [isLifted, place, height, top]);

  const pressArrow = (key: string) => {
    const by = STEPS.get(key);
    if (by) onStep(by);
  };
  const findPlace = (way: number): number => clamp(Math.round(from + way / WAY), 0, last);

  return (
    <Animated.View
      style={[
        styles.row,
        isUppermost && styles.uppermost,
        isLifted && styles.lifted,
        {
          transform: [
            { translateY: top },
            { scale: height.interpolate({ inputRange: [0, 1], outputRange: [1, 1.05] }) },
            { rotate: height.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '-3deg'] }) },
          ],
        },
      ]}
      testID="matching-row"
    >
      <dragging.Draggable
        isEnabled={isEnabled}
        onLift={onLift}
        onMove={(way) => {
          top.setValue(from * WAY + way);
          onPass(findPlace(way));
        }}
        onDrop={(way) => onDrop(findPlace(way))}
        style={[rowStyles.card, styles.card]}
      >
        <View style={styles.label}>
          <Label html={label} tagsStyles={DRAG_TAG_STYLES} />
        </View>
        <View {...takeArrowKeys(pressArrow)}>
          <TRTouchableOpacity
            role="button"
            aria-label={name}
            // A screen reader takes the arrow keys, and phones have none: its press leads from place to place.
            onPress={(event) => !getPressPlace(event, grip) && onStep(place < last ? 1 : -last)}
            testID="matching-grip"
          >
            <TRIcon name="fa-solid fa-grip-dots-vertical" size={GRIP_SIZE} color="#103F4B" />
          </TRTouchableOpacity>
        </View>
      </dragging.Draggable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { position: 'absolute', top: 0, start: 0, end: 0, borderRadius: 4 },
  uppermost: { zIndex: 1 },
  lifted: { boxShadow: '0 4px 12px rgba(0, 0, 0, 0.2)' },
  card: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start', gap: 5, paddingHorizontal: 12 },
  label: { flex: 1 },
});
