import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { type MarkProps, useMarkColor } from './useMarkColor';

interface TRCheckboxProps extends MarkProps {
  borderRadius?: number;
  accessibilityLabel?: string;
}

/** Shows a choice. Whoever draws it handles the presses. */
export const TRCheckbox = memo(function TRCheckbox({
  size,
  selected = false,
  color = defaultColors.grey.medium,
  selectedColor,
  borderRadius = 0,
  accessibilityLabel,
}: TRCheckboxProps) {
  const markColor = useMarkColor({ selected, color, selectedColor });
  const inner = 0.75 * size;
  return (
    <View
      accessible
      aria-checked={selected}
      aria-label={accessibilityLabel}
      role="checkbox"
      style={[styles.square, { width: size, height: size, borderRadius, borderColor: markColor }]}
    >
      {selected && (
        <View
          style={[styles.mark, { width: inner, height: inner, borderRadius: inner / 4, backgroundColor: markColor }]}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  mark: highContrast.hiddenEdge,
  square: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
});
