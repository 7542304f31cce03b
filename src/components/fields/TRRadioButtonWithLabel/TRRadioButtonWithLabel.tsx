import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import type { MarkProps } from '@/components/fields/TRCheckbox/useMarkColor';
import { TRRadioButton } from '@/components/fields/TRRadioButton/TRRadioButton';
import { Metrics } from '@/theme/Metrics';

interface TRRadioButtonWithLabelProps extends Omit<MarkProps, 'selectedColor'> {
  label: string;
  /** Hears which row it was. The owner changes `selected`. */
  onPress: (label: string) => void;
  containerStyle?: StyleProp<ViewStyle>;
  activeOpacity?: number;
  testID?: string;
}

export const TRRadioButtonWithLabel = memo(function TRRadioButtonWithLabel({
  label,
  onPress,
  size,
  selected = false,
  color,
  containerStyle,
  activeOpacity = 0.2,
  testID,
}: TRRadioButtonWithLabelProps) {
  return (
    <TRTouchableOpacity
      activeOpacity={activeOpacity}
      aria-checked={selected}
      aria-label={label}
      onPress={() => onPress(label)}
      role="radio"
      style={[styles.row, containerStyle]}
      testID={testID}
    >
      <TRRadioButton size={size} selected={selected} color={color} />
      <TRStyledText useDefaultLineHeight style={styles.label}>
        {label}
      </TRStyledText>
    </TRTouchableOpacity>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, marginStart: Metrics.GRIDx3 },
});
