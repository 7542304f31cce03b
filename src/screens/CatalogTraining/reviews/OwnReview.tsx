import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRIconLink } from '@/components/cards/TRIconLink/TRIconLink';
import { TRStarRating } from '@/components/fields/TRStarRating/TRStarRating';
import { t } from '@/i18n/i18n';
import { getTrainingFlagKey } from '@/modules/catalog/trainingFlags';
import {
  canWriteReviewSelector,
  hasUnsentReviewSelector,
  isTrainingPrerequisitesDoneGenerator,
  isUserAllowedToWriteReviewSelector,
  ownReviewSelector,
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

const openForm = (trainingId: number, rating?: number) =>
  NavigationService.navigate('AddReview', { rating, trainingId });

/** What the platform has of the learner. Nothing before they have reviewed the course. */
export function SentReview({ trainingId, children }: OwnReviewProps & { children?: ReactNode }) {
  const [reviewSelector] = useState(userReviewGenerator);
  const review = useSelector((state: RootState) => reviewSelector(state, trainingId));
  return (
    review && (
      <View style={styles.block} testID="own-review">
        <Title text={t('my_review')} />
        <Review review={review} />
        {children}
      </View>
    )
  );
}

/** The learner's own review of a course, the way to write one, or why there is none yet. */
export function OwnReview({ trainingId }: OwnReviewProps) {
  const [prerequisitesSelector] = useState(isTrainingPrerequisitesDoneGenerator);
  const hasReview = useSelector((state: RootState) => ownReviewSelector(state, trainingId) !== null);
  const hasUnsentReview = useSelector((state: RootState) => hasUnsentReviewSelector(state, trainingId));
  const arePrerequisitesDone = useSelector((state: RootState) => prerequisitesSelector(state, trainingId));
  const canWrite = useSelector((state: RootState) => canWriteReviewSelector(state, trainingId));
  const isAllowed = useSelector(isUserAllowedToWriteReviewSelector);

  if (hasReview) {
    return (
      <SentReview trainingId={trainingId}>
        {hasUnsentReview && (
          // Whoever has written it can still read and copy it.
          <TRIconLink
            iconName="fa-solid fa-pen-clip"
            title={t('first_one_counts')}
            onPress={() => openForm(trainingId)}
          />
        )}
      </SentReview>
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
  return (
    <>
      <View style={styles.stars}>
        <TRStarRating
          starSize={Metrics.GRIDx5}
          color={primary}
          onChange={isSending ? undefined : (rating) => openForm(trainingId, rating)}
          testID="review-invitation"
        />
      </View>
      <TRIconLink
        iconName="fa-solid fa-pen-clip"
        title={t('write_review')}
        disabled={isSending}
        onPress={() => openForm(trainingId)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  block: { gap: Metrics.GRIDx2 },
  stars: { alignItems: 'center' },
});
