import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();

export const HEADER_SIZE = isTablet ? 72 : 36;

/** A way back, and beside it whatever the page has to tell. */
export const TRItemHeading4 = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>
    <TRBackButton />
    <View style={styles.content}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: HEADER_SIZE },
  content: { flex: 1, justifyContent: isTablet ? 'center' : 'flex-start', paddingHorizontal: Spacing.PADDING },
});
