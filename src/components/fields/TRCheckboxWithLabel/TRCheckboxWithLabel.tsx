import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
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
    <TRTouchableOpacity
      activeOpacity={activeOpacity}
      aria-checked={mark.selected ?? false}
      aria-label={label}
      onPress={() => onPress()}
      role="checkbox"
      style={[styles.row, containerStyle]}
      testID={testID}
    >
      <View aria-hidden>
        <TRCheckbox {...mark} />
      </View>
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
