import { StyleSheet } from 'react-native';
import { CardTrainingTypes } from '@/components/courses/TRCardTraining/layouts';
import { device } from '@/platform/device';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();

export const STRIP_CARD_TYPE = isTablet
  ? CardTrainingTypes.CARD_TRAINING_CATALOG_HORIZONTAL_LIST_TABLET
  : CardTrainingTypes.CARD_TRAINING_CATALOG_HORIZONTAL_LIST;

/** What the catalogue's horizontal lists have in common with what stands there before them. */
export const stripStyles = StyleSheet.create({
  strip: { marginTop: isTablet ? Spacing.BIGGER_PADDING : Spacing.VERTICAL_PADDING },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.NORMAL_PADDING,
    // With or without a picture, so that nothing moves when the courses arrive.
    minHeight: 24,
  },
  card: { marginTop: Spacing.SMALLER_PADDING },
  /** Of each card but the last. A separator of the list would stand on the wrong side in Arabic. */
  spaced: { marginEnd: Metrics.GRIDx2 },
  /** As high as the cards, which the list draws only once it has been laid out itself. */
  cards: { minHeight: isTablet ? 342 : 194 },
});
