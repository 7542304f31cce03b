import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TrainingCardsList } from '@/components/courses/TrainingCardsList/TrainingCardsList';
import { TRListHeaderCounter } from '@/components/lists/TRListHeaderCounter/TRListHeaderCounter';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { TRAlertMessage } from '@/components/overlays/TRAlertMessage/TRAlertMessage';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { hideLongPressTip, loadMoreTrainings, refreshTrainingList } from '@/modules/catalog/actions';
import { ItemsPerPage } from '@/modules/catalog/constants';
import { isSearchGenerator, searchResultsStatsGenerator } from '@/modules/catalog/filterSelectors';
import {
  hasLoadedAllGenerator,
  isNeverFetchedGenerator,
  nbResultsGenerator,
  shouldShowLongPressTipSelector,
  trainingCatalogGenerator,
} from '@/modules/catalog/selectors';
import type { CatalogCardItem, TrainingSectionType } from '@/modules/catalog/types';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';
import { CatalogSearch, type useSearchDraft } from '@/screens/Catalog/CatalogSearch';
import { useListFlags } from '@/screens/Catalog/listFlags';
import { openCourse } from '@/screens/Catalog/trainings/openCourse';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

interface SectionCardsProps {
  type: TrainingSectionType;
  draft: ReturnType<typeof useSearchDraft>;
  onSearch: (search: string) => void;
  onHold: (card: CatalogCardItem) => void;
}

const createSelectors = (type: TrainingSectionType) => {
  const filtersSelector = selectedFiltersGenerator(type);
  return {
    cards: trainingCatalogGenerator(type),
    isSearch: isSearchGenerator(filtersSelector),
    searchResults: searchResultsStatsGenerator(filtersSelector, nbResultsGenerator(type)),
  };
};

const open = ({ id, title }: CatalogCardItem) => openCourse(id, title);

/** All courses of one list, with its search. */
export function SectionCards({ type, draft, onSearch, onHold }: SectionCardsProps) {
  const dispatch = useDispatch();
  const [selectors] = useState(() => createSelectors(type));
  const cards = useSelector(selectors.cards);
  const isSearch = useSelector(selectors.isSearch);
  const searchResults = useSelector(selectors.searchResults);
  const hasTip = useSelector(shouldShowLongPressTipSelector) && cards.length > 0;
  const { isFiltering, isRefreshing, isLoadingMore, isLoadingMoreError } = useListFlags(type);
  // Whoever opens the list with a network sees it only once it is there.
  const isUnknown = useSelector(isNeverFetchedGenerator(type));

  return (
    <TrainingCardsList
      data={cards}
      cards="card-training-catalog-screen"
      cardTestID="catalog_section_screen_item"
      onPressCard={open}
      onLongPressCard={onHold}
      ListHeaderComponent={
        <View style={styles.header}>
          {hasTip && (
            <TRAlertMessage text={t('catalog_info_share_training')} onDismiss={() => dispatch(hideLongPressTip())} />
          )}
          <CatalogSearch type={type} draft={draft} onSearch={onSearch} />
          {isFiltering && <TRLoader />}
          {isSearch && (
            <TRSearchResultsHeader {...searchResults} titleType="title6" testID="search_results_header_container" />
          )}
          {!isSearch && !isUnknown && (
            <TRListHeaderCounter
              translationKey="totalNbTrainings"
              count={searchResults.numberOfResults}
              style={styles.counter}
            />
          )}
        </View>
      }
      ListEmptyComponent={
        isSearch ? null : (
          <TREmptyContent
            iconName={isUnknown ? 'fa-solid fa-wifi-slash' : 'fa-solid fa-book'}
            text={t(isUnknown ? 'no_connection' : 'no_training_catalog')}
          />
        )
      }
      showsVerticalScrollIndicator={false}
      numberPerPage={ItemsPerPage.regular}
      onEndReachedThreshold={0.6}
      hasLoadedAll={useSelector(hasLoadedAllGenerator(type))}
      isLoadingMore={isLoadingMore}
      isLoadingMoreError={isLoadingMoreError}
      isRefreshing={isRefreshing}
      onLoadMore={() => dispatch(loadMoreTrainings(type))}
      onRefresh={() => dispatch(refreshTrainingList(type))}
      testID="catalog_courses_list"
    />
  );
}

const styles = StyleSheet.create({
  header: { gap: Spacing.NORMAL_PADDING, paddingBottom: Spacing.SMALLER_PADDING },
  counter: { color: defaultColors.grey.medium },
});
