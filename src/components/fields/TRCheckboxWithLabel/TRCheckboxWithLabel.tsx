import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
import { TRCheckbox } from '@/components/fields/TRCheckbox/TRCheckbox';
import type { MarkProps } from '@/components/fields/TRCheckbox/useMarkColor';
import { Metrics } from '@/theme/Metrics';

interface TRCheckboxWithLabelProps extends MarkProps {
  label: string;
  /** The owner changes `selected`. */
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  activeOpacity?: number;
  testID?: string;
}

export const TRCheckboxWithLabel = memo(function TRCheckboxWithLabel({
  label,
  onPress,
  containerStyle,
  activeOpacity = 0.2,
  testID = 'checkbox-with-label',
  ...mark
}: TRCheckboxWithLabelProps) {
  return (
    <MarkedRow
      activeOpacity={activeOpacity}
      isSelected={mark.selected ?? false}
      label={label}
      mark={<TRCheckbox {...mark} />}
      onPress={onPress}
      role="checkbox"
      style={[styles.row, containerStyle]}
      testID={testID}
    />
  );
});

const styles = StyleSheet.create({ row: { gap: Metrics.GRIDx3 } });
