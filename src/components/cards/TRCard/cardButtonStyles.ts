import { StyleSheet } from 'react-native';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();

/** The look that the app's cards and their buttons share. */
export const cardButtonStyles = StyleSheet.create({
  card: {
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
  },
  /** What a course's card says. */
  content: {
    paddingHorizontal: isTablet ? 24 : Metrics.CARD_PADDING,
    paddingVertical: isTablet ? 16 : Metrics.CARD_PADDING,
  },
  headerRight: { marginEnd: Metrics.GRIDx2 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: Metrics.BUTTON_HEIGHT,
    paddingHorizontal: Metrics.GRIDx5,
    borderRadius: Metrics.BUTTON_HEIGHT / 2,
  },
});
