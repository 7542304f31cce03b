import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { device } from '@/platform/device';
import { Metrics } from '@/theme/Metrics';

/** Pairs below one another. */
export const PairList = ({ ref, children }: { ref?: Ref<View>; children: ReactNode }) => (
  <View ref={ref} style={styles.list}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  list: { alignSelf: 'center', width: '100%', maxWidth: device.isTablet() ? 350 : 300, gap: Metrics.GRIDx3 },
});
