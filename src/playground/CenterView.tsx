import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics } from '@/theme/Metrics';

interface CenterViewProps {
  /** Centres its content horizontally too, in place of giving it the full width. */
  alignCenter?: boolean;
  children: ReactNode;
}

export const CenterView = ({ alignCenter = false, children }: CenterViewProps) => (
  <View style={[styles.view, alignCenter && styles.centred]}>{children}</View>
);

const styles = StyleSheet.create({
  view: { flex: 1, justifyContent: 'center', padding: Metrics.PAGE_PADDING, backgroundColor: '#F5FCFF' },
  centred: { alignItems: 'center' },
});
