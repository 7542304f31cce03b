import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { useOpening } from '@/components/hooks/useOpening';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchTabReviews } from '@/modules/reviews/actions';
import { getReviewsFlagKey, MAX_REVIEWS_FOR_TAB } from '@/modules/reviews/constants';
import {
  reviewsItemsGenerator,
  reviewsPercentageGenerator,
  reviewsStatisticsGenerator,
  shouldDisplaySeeMoreButtonSelector,
} from '@/modules/reviews/selectors';
import type { RootState } from '@/store/current';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { RatingSummary } from './RatingSummary';
import { Review } from './Review';

interface ReviewsTabProps {
  trainingId: number;
}

const createSelectors = () => ({
  reviews: reviewsItemsGenerator(MAX_REVIEWS_FOR_TAB),
  statistics: reviewsStatisticsGenerator(),
  percentages: reviewsPercentageGenerator(),
});

/** How a course was rated, and the latest reviews. They are asked for each time the tab is chosen. */
export function ReviewsTab({ trainingId }: ReviewsTabProps) {
  const dispatch = useDispatch();
  useOpening(() => dispatch(fetchTabReviews(trainingId)));
  const isLoading = useLocalFlag(getReviewsFlagKey('REVIEWS_TAB_LOADING', trainingId));
  const isError = useLocalFlag(getReviewsFlagKey('REVIEWS_TAB_ERROR', trainingId));

  if (isLoading) {
    return (
      <View style={styles.loader}>
        <TRLoader />
      </View>
    );
  }
  if (isError) return <FirstLoadFailure onRetry={() => dispatch(fetchTabReviews(trainingId))} />;
  return <LatestReviews trainingId={trainingId} />;
}

function LatestReviews({ trainingId }: ReviewsTabProps) {
  const [selectors] = useState(createSelectors);
  const reviews = useSelector((state: RootState) => selectors.reviews(state, trainingId));
  const { average, nbReviews } = useSelector((state: RootState) => selectors.statistics(state, trainingId));
  const percentages = useSelector((state: RootState) => selectors.percentages(state, trainingId));
  const hasMore = useSelector((state: RootState) => shouldDisplaySeeMoreButtonSelector(state, trainingId));

  return (
    <View style={styles.reviews} testID="reviews-tab">
      <RatingSummary average={average} votes={nbReviews} percentages={percentages} />
      {reviews.map((review, index) => (
        // One review can come twice.
        // biome-ignore lint/suspicious/noArrayIndexKey: see above
        <Review key={`${review.reviewId}-${index}`} review={review} />
      ))}
      {hasMore && (
        <TRButton
          text={t('see_more')}
          iconName="fa-solid fa-chevron-right"
          iconPosition="right"
          isIconFlipped={isRTLMode()}
          onPress={() => NavigationService.navigate('Reviews', { trainingId })}
          testID="reviews-tab-see-more"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  loader: { marginVertical: Metrics.GRIDx10 },
  reviews: { gap: Metrics.GRIDx7 },
});
