import { StyleSheet, View } from 'react-native';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import type { SheetHandleAreaProps } from './types';

/** What one grabs the panel by. Its bar seems to float above the panel. */
export const SheetHandleArea = ({ style, indicatorStyle }: SheetHandleAreaProps) => (
  <View style={[styles.area, style]}>
    <View style={[styles.bar, indicatorStyle]} />
  </View>
);

const styles = StyleSheet.create({
  area: { height: Spacing.VERTICAL_PADDING, alignItems: 'center' },
  bar: {
    position: 'absolute',
    bottom: Spacing.VERTICAL_PADDING + 2,
    width: 40,
    height: 8,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.outlineCards,
  },
});
