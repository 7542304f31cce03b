import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { type MarkProps, useMarkColor } from '@/components/fields/TRCheckbox/useMarkColor';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';

/** Shows one choice of several. Whoever draws it handles the presses. */
export const TRRadioButton = memo(function TRRadioButton({
  size,
  selected = false,
  color = defaultColors.grey.medium,
  selectedColor,
}: MarkProps) {
  const markColor = useMarkColor({ selected, color, selectedColor });
  const disc = Math.round(0.6 * size);
  return (
    <View
      style={[styles.circle, { width: size, height: size, borderRadius: Math.round(size / 2), borderColor: markColor }]}
    >
      {selected && (
        <View
          style={[
            styles.disc,
            { width: disc, height: disc, borderRadius: Math.round(disc / 2), backgroundColor: markColor },
          ]}
          testID="selected-radio-button"
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  disc: highContrast.hiddenEdge,
  circle: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
});
