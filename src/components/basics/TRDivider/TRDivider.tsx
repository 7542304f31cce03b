import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface TRDividerProps {
  /** Between the lines. Without it they read as one. */
  text?: string;
  color?: string;
  /** Of the lines. */
  borderColor?: string;
  /** Keeps the lines short. Goes before `lineWidth`. */
  maxWidth?: boolean;
  /** Of each line. By default they fill the row. */
  lineWidth?: number;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

export function TRDivider({
  text = '',
  color = defaultColors.dividerColor,
  borderColor = defaultColors.grey.medium,
  maxWidth = false,
  lineWidth = 0,
  textStyle,
  style,
}: TRDividerProps) {
  const size = lineWidth > 0 && !maxWidth ? { width: lineWidth } : [styles.filling, maxWidth && styles.short];
  const line = <View style={[styles.line, size, { borderColor }]} />;
  return (
    <View style={[styles.row, style]}>
      {line}
      {text !== '' && (
        <TRStyledText type="semiBold" align="center" color={color} style={[styles.text, textStyle]}>
          {text}
        </TRStyledText>
      )}
      {line}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  line: { borderBottomWidth: 0.5 },
  filling: { flex: 1 },
  short: { maxWidth: 80 },
  text: { flexShrink: 1, marginHorizontal: device.isTablet() ? Spacing.PADDING : Metrics.HORIZONTAL_PADDING - 2 },
});
