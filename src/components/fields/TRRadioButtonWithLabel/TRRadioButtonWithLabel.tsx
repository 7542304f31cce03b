import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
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
    <MarkedRow
      activeOpacity={activeOpacity}
      isSelected={selected}
      label={label}
      mark={<TRRadioButton size={size} selected={selected} color={color} />}
      onPress={() => onPress(label)}
      role="radio"
      style={[styles.row, containerStyle]}
      testID={testID}
    />
  );
});

const styles = StyleSheet.create({ row: { gap: Metrics.GRIDx3 } });
