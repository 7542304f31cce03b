/*
 * Draws a row of small marks, filled up to the current step and with that step's own mark
 * stretched, and hides the row from screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { defaultColors } from '@/theme/colors';

/** One mark for each step, the thanks included. */
export const StepDots = ({ step, count }: { step: number; count: number }) => (
  <View aria-hidden style={styles.dots}>
    {Array.from({ length: count }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a mark is its place.
      <View key={index} style={[styles.dot, index <= step && styles.reached, index === step && styles.current]} />
    ))}
  </View>
);

/**
 * Gives a radius of 4 and a current mark 24 wide. With `step` 1 and `count` 3, marks 0 and 1 are
 * filled, mark 1 is wide and mark 2 stays an outline.
 */
const SIZE = 8;
const { black } = defaultColors.feedbackPopup;

const styles = StyleSheet.create({
  dots: { flex: 1, flexDirection: 'row', justifyContent: 'center', gap: SIZE },
  dot: { width: SIZE, height: SIZE, borderRadius: SIZE / 2, borderWidth: 1, borderColor: black },
  reached: { backgroundColor: black },
  current: { width: 3 * SIZE },
});
