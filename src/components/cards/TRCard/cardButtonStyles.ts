import { StyleSheet } from 'react-native';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

/** The look that the app's cards and their buttons share. */
export const cardButtonStyles = StyleSheet.create({
  card: {
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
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
