import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { defaultColors } from '@/theme/colors';

interface TRSeparatorProps {
  color?: string;
  /** By default the thinnest line that the screen can draw. */
  height?: number;
  style?: StyleProp<ViewStyle>;
}

export const TRSeparator = memo(function TRSeparator({
  color = defaultColors.grey.light,
  height = StyleSheet.hairlineWidth,
  style,
}: TRSeparatorProps) {
  return <View style={[{ borderBottomWidth: height, borderColor: color }, style]} />;
});
