import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useOpening } from '@/components/hooks/useOpening';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchReviews, loadMoreReviews, refreshReviews } from '@/modules/reviews/actions';
import { getReviewsFlagKey, NB_REVIEWS_PER_FETCH } from '@/modules/reviews/constants';
import { reviewsItemsGenerator } from '@/modules/reviews/selectors';
import type { ReviewRow } from '@/modules/reviews/types';
import { Review } from '@/screens/CatalogTraining/reviews/Review';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';

const renderReview = ({ item }: { item: ReviewRow }) => <Review review={item} />;

// One review can come twice.
const getKey = ({ reviewId }: ReviewRow, index: number) => `${reviewId}-${index}`;

const Gap = () => <View style={styles.gap} />;

/** The route "Reviews": all that learners think of a course. */
export function ReviewsScreen({ route }: { route: { params: RouteParams['Reviews'] } }) {
  const { trainingId } = route.params;
  const dispatch = useDispatch();
  useOpening(() => dispatch(fetchReviews(trainingId)));
  const isLoading = useLocalFlag(getReviewsFlagKey('REVIEWS_LOADING', trainingId));
  const isError = useLocalFlag(getReviewsFlagKey('REVIEWS_ERROR', trainingId));

  if (isLoading) return <TRLoader />;
  if (isError) return <FirstLoadFailure onRetry={() => dispatch(fetchReviews(trainingId))} />;
  return <ReviewsList trainingId={trainingId} />;
}

function ReviewsList({ trainingId }: RouteParams['Reviews']) {
  const dispatch = useDispatch();
  const [reviewsSelector] = useState(() => reviewsItemsGenerator());
  return (
    <TRLazyLoadingFlatList
      data={useSelector((state: RootState) => reviewsSelector(state, trainingId))}
      renderItem={renderReview}
      keyExtractor={getKey}
      ItemSeparatorComponent={Gap}
      ListEmptyComponent={<TREmptyContent iconName="fa-solid fa-star" text={t('no_reviews')} />}
      loadedAllText={t('end_of_reviews')}
      numberPerPage={NB_REVIEWS_PER_FETCH}
      onEndReachedThreshold={0.6}
      isRefreshing={useLocalFlag(getReviewsFlagKey('REVIEWS_REFRESHING', trainingId))}
      isLoadingMore={useLocalFlag(getReviewsFlagKey('REVIEWS_IS_LOADING_MORE', trainingId))}
      isLoadingMoreError={useLocalFlag(getReviewsFlagKey('REVIEWS_LOADING_MORE_ERROR', trainingId))}
      hasLoadedAll={useLocalFlag(getReviewsFlagKey('REVIEWS_HAS_LOADED_ALL', trainingId))}
      onLoadMore={() => dispatch(loadMoreReviews(trainingId))}
      onRefresh={() => dispatch(refreshReviews(trainingId))}
      withBottomSpace={useIsConnected()}
      paddingHorizontal={Metrics.PAGE_PADDING}
      paddingVertical={Metrics.PAGE_PADDING}
      showsVerticalScrollIndicator={false}
      style={styles.page}
      testID="reviews-list"
    />
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: defaultColors.foundations.background },
  gap: { height: Metrics.GRIDx7 },
});
