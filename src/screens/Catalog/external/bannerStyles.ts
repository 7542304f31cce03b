import { StyleSheet } from 'react-native';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

export const PICTURE_HEIGHT = 130;
const STRIP_HEIGHT = 15 + 2 * Spacing.SMALLER_PADDING;

/** What a banner and its loader have in common. */
export const bannerStyles = StyleSheet.create({
  banner: {
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
    overflow: 'hidden',
  },
  /** The list draws them only once it has been laid out itself. */
  banners: { minHeight: PICTURE_HEIGHT + STRIP_HEIGHT + 2 },
  strip: { alignItems: 'center', justifyContent: 'center', height: STRIP_HEIGHT },
});
