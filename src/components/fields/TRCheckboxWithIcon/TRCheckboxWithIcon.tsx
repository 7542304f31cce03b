import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { type MarkProps, useMarkColor } from '@/components/fields/TRCheckbox/useMarkColor';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';

interface TRCheckboxWithIconProps extends MarkProps {
  borderRadius?: number;
  borderWidth?: number;
  iconName?: IconName;
}

/** A checkbox that fills and shows an icon. Whoever draws it handles the presses. */
export const TRCheckboxWithIcon = memo(function TRCheckboxWithIcon({
  size,
  selected = false,
  color = defaultColors.feedbackPopup.black,
  selectedColor,
  borderRadius = 0.1 * size,
  borderWidth = 1,
  iconName = 'fa-solid fa-check',
}: TRCheckboxWithIconProps) {
  const markColor = useMarkColor({ selected, color, selectedColor });
  const square = { width: size, height: size, borderRadius };
  return (
    <View
      accessible
      aria-checked={selected}
      role="checkbox"
      style={[styles.centred, square, { borderWidth, borderColor: markColor }]}
    >
      {selected && (
        <View style={[styles.centred, styles.filled, square, { backgroundColor: markColor }]}>
          <TRIcon name={iconName} size={0.7 * size} color={defaultColors.foundations.white} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  // The square covers the border too.
  filled: { flexShrink: 0 },
});
