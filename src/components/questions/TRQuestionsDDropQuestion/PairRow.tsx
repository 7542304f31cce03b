import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LeftToRight } from '@/platform/textFields';
import { Metrics } from '@/theme/Metrics';

/** What belongs together, side by side. The left one stays at the left also where one reads from the right. */
export const PairRow = ({ left, right }: { left?: ReactNode; right: ReactNode }) => (
  <LeftToRight style={styles.row}>
    <View style={styles.half}>{left}</View>
    <View style={styles.half}>{right}</View>
  </LeftToRight>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Metrics.GRIDx2 },
  half: { flex: 1 },
});
