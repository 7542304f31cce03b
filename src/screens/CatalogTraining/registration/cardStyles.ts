import { StyleSheet } from 'react-native';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

/** The cards of the dialogs. */
export const cardStyles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SPACING_TEXT_ICON,
    padding: Spacing.SPACING_TEXT_ICON,
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
  },
});
