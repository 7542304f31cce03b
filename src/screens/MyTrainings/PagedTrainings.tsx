import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TrainingCardsList } from '@/components/courses/TrainingCardsList/TrainingCardsList';
import { TRListHeaderCounter } from '@/components/lists/TRListHeaderCounter/TRListHeaderCounter';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { useLocalFlag } from '@/modules/flags/selectors';
import { loadMoreTrainingsByProgress, refreshTrainingsByProgress } from '@/modules/trainings/actions';
import {
  hasLoadedAllGenerator,
  searchResultsStatsSelector,
  totalNbTrainingsByProgressGenerator,
  trainingsTabReFetchGenerator,
} from '@/modules/trainings/listSelectors';
import { getLoadMoreFlags, getTrainingFlagByProgressKey } from '@/modules/trainings/listTypes';
import type { MyTrainingCard, TrainingsProgress } from '@/modules/trainings/types';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { cardsSelectors } from './selectors';

interface PagedTrainingsProps {
  progress: TrainingsProgress;
  trainingIds: number[];
  hasFilters: boolean;
}

/** With less than this only a fling asks for more. */
const NUMBER_PER_PAGE = 15;

const open = ({ id, title }: MyTrainingCard) => NavigationService.navigate('Training', { title, trainingId: id });

function Header({ progress, hasFilters }: Omit<PagedTrainingsProps, 'trainingIds'>) {
  const total = useSelector(totalNbTrainingsByProgressGenerator(progress));
  const isOutdated = useSelector(trainingsTabReFetchGenerator(progress));
  const { searchTerm } = useSelector(searchResultsStatsSelector);
  return (
    <>
      {hasFilters && !isOutdated && (
        <TRSearchResultsHeader
          searchTerm={searchTerm}
          numberOfResults={total}
          containerStyle={styles.results}
          testID="trainings_search_results"
        />
      )}
      <TRListHeaderCounter translationKey="totalNbTrainings" count={total} />
    </>
  );
}

export function PagedTrainings({ progress, trainingIds, hasFilters }: PagedTrainingsProps) {
  const dispatch = useDispatch();
  const loadMoreFlags = getLoadMoreFlags(progress);

  return (
    <TrainingCardsList
      data={useSelector(cardsSelectors[progress])}
      cards="card-training-my-trainings"
      cardTestID="training_card_item"
      onPressCard={open}
      ListHeaderComponent={<Header progress={progress} hasFilters={hasFilters} />}
      numberPerPage={NUMBER_PER_PAGE}
      onEndReachedThreshold={0.6}
      hasLoadedAll={useSelector(hasLoadedAllGenerator(progress))}
      isLoadingMore={useLocalFlag(loadMoreFlags.loading)}
      isLoadingMoreError={useLocalFlag(loadMoreFlags.error)}
      isRefreshing={useLocalFlag(getTrainingFlagByProgressKey('REFRESHING', progress))}
      onLoadMore={() => dispatch(loadMoreTrainingsByProgress(progress, trainingIds))}
      onRefresh={() => dispatch(refreshTrainingsByProgress(progress, trainingIds))}
      testID="my_courses_flatlist"
    />
  );
}

const styles = StyleSheet.create({ results: { marginBottom: Spacing.NORMAL_PADDING } });
