import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRIconLink } from '@/components/cards/TRIconLink/TRIconLink';
import { TRStarRating } from '@/components/fields/TRStarRating/TRStarRating';
import { t } from '@/i18n/i18n';
import { getTrainingFlagKey } from '@/modules/catalog/trainingFlags';
import {
  canWriteReviewSelector,
  isTrainingPrerequisitesDoneGenerator,
  isUserAllowedToWriteReviewSelector,
  userReviewGenerator,
} from '@/modules/catalogTraining/selectors';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { RootState } from '@/store/current';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { Review } from './Review';

interface OwnReviewProps {
  trainingId: number;
}

const Title = ({ text }: { text: string }) => (
  <TRStyledText type="title6" role="heading" numberOfLines={1}>
    {text}
  </TRStyledText>
);

/** The learner's own review of a course, the way to write one, or why there is none yet. */
export function OwnReview({ trainingId }: OwnReviewProps) {
  const [selectors] = useState(() => ({
    review: userReviewGenerator(),
    arePrerequisitesDone: isTrainingPrerequisitesDoneGenerator(),
  }));
  const review = useSelector((state: RootState) => selectors.review(state, trainingId));
  const arePrerequisitesDone = useSelector((state: RootState) => selectors.arePrerequisitesDone(state, trainingId));
  const canWrite = useSelector((state: RootState) => canWriteReviewSelector(state, trainingId));
  const isAllowed = useSelector(isUserAllowedToWriteReviewSelector);

  if (review) {
    return (
      <View style={styles.block} testID="own-review">
        <Title text={t('my_review')} />
        <Review review={review} />
      </View>
    );
  }
  if (!isAllowed) return null;
  return (
    <View style={styles.block}>
      <Title text={t('review_training')} />
      {canWrite && arePrerequisitesDone ? (
        <Invitation trainingId={trainingId} />
      ) : (
        <TRStyledText>{t('cannot_review_training')}</TRStyledText>
      )}
    </View>
  );
}

function Invitation({ trainingId }: OwnReviewProps) {
  const { primary } = useCustomizationColors();
  // Its form may have been left meanwhile, and there is one review for each learner.
  const isSending = useLocalFlag(getTrainingFlagKey('CATALOG_TRAINING_POST_REVIEW_LOADING', trainingId));
  const write = (rating?: number) => NavigationService.navigate('AddReview', { rating, trainingId });
  return (
    <>
      <View style={styles.stars}>
        <TRStarRating
          starSize={Metrics.GRIDx5}
          color={primary}
          onChange={isSending ? undefined : write}
          testID="review-invitation"
        />
      </View>
      <TRIconLink
        iconName="fa-solid fa-pen-clip"
        title={t('write_review')}
        disabled={isSending}
        onPress={() => write()}
      />
    </>
  );
}

const styles = StyleSheet.create({
  block: { gap: Metrics.GRIDx2 },
  stars: { alignItems: 'center' },
});
