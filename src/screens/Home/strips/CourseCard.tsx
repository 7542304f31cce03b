/*
 * Fits the shared training card and its loading form to what a home strip hands over, for courses
 * and learning paths alike. The card type is chosen once, when the module loads, and goes to both,
 * so that a placeholder is laid out like the card that takes its place.
 */
import { CardTrainingTypes } from '@/components/courses/TRCardTraining/layouts';
import { TRCardTraining } from '@/components/courses/TRCardTraining/TRCardTraining';
import type { TrainingCardRecord } from '@/components/courses/TRCardTraining/types';
import { TRCatalogLoaderCard } from '@/components/courses/TRCatalogLoaders/TRCatalogLoaderCard';
import { device } from '@/platform/device';
import type { StripCardProps } from './HomeStrip';

const CARD_TYPE = device.isTablet()
  ? CardTrainingTypes.CARD_TRAINING_DASHBOARD_TABLET
  : CardTrainingTypes.CARD_TRAINING_DASHBOARD;
const TITLE = ['70%'] as const;

/** A course or a learning path. */
export const CourseCard = ({ item, ...props }: StripCardProps<TrainingCardRecord>) => (
  <TRCardTraining {...props} training={item} cardType={CARD_TYPE} />
);

export const CoursePlaceholder = ({ standardWidth }: { standardWidth: boolean }) => (
  <TRCatalogLoaderCard cardType={CARD_TYPE} title={TITLE} hasProgress standardWidth={standardWidth} />
);
