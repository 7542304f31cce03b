import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { CatalogGridLoader } from '@/components/courses/TRCatalogLoaders/CatalogGridLoader';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { loadMoreTrainings, refreshCatalogTrainings } from '@/modules/catalog/actions';
import { isSearchGenerator } from '@/modules/catalog/filterSelectors';
import { trainingCatalogGenerator } from '@/modules/catalog/selectors';
import type { useExternalContent } from '@/modules/catalog/useExternalContent';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';
import { EVENTS, EventBus } from '@/services/EventBus';
import type { useSearchDraft } from '../CatalogSearch';
import { type HoldCard, useCardActions } from '../cardActions';
import { useListFlags } from '../listFlags';
import { CoursesGrid } from './CoursesGrid';
import { TabHeader } from './TabHeader';
import { useCatalogTour } from './useCatalogTour';
import { usePageLayout } from './usePageLayout';

interface CoursesPageProps {
  /** Whether no other tab covers it. */
  isInFront: boolean;
  external: ReturnType<typeof useExternalContent>;
  draft: ReturnType<typeof useSearchDraft>;
  onSearch: (search: string) => void;
}

const coursesSelector = trainingCatalogGenerator('trainings');
const isSearchSelector = isSearchGenerator(selectedFiltersGenerator('trainings'));

/** Milliseconds until the sheet of a held card shows. */
const HOLD_DELAY = 50;

/** One list, whatever it shows: with another one the search would lose its text and its focus. */
export function CoursesPage({ isInFront, external, draft, onSearch }: CoursesPageProps) {
  const dispatch = useDispatch();
  const getActions = useCardActions();
  const { padding } = usePageLayout();
  const { isLoading, isUpdating } = useListFlags('trainings');
  const isSearch = useSelector(isSearchSelector);
  const courses = useSelector(coursesSelector);
  const hasCourses = courses.length > 0;
  const box = useRef<View>(null);
  const list = useRef<ListHandle>(null);
  // Results stand without the lists that the tour tells of, and what is loaded anew may move them.
  const isAtRest = !isLoading && !isUpdating && !isSearch;
  const { findZone, onLastZone } = useCatalogTour(isInFront && hasCourses && isAtRest, { box, list });

  const hold: HoldCard = (id, isFavorite) => {
    const actions = getActions({ id, isFavorite });
    setTimeout(() => EventBus.emit(EVENTS.SHOW_CATALOG_TRAINING_BOTTOM_SHEET_ACTIONS, actions), HOLD_DELAY);
  };
  const refresh = () => {
    external.fetchExternalContent();
    dispatch(refreshCatalogTrainings('trainings'));
  };

  const substitute = isLoading ? (
    <CatalogGridLoader paddingHorizontal={padding} />
  ) : (
    <TREmptyContent
      iconName="fa-solid fa-book"
      text={t('no_training_catalog')}
      testID="catalog_trainings_list_empty_content"
    />
  );
  const shownWhileLoading = courses.slice(0, isSearch ? 1 : 0);
  return (
    <View ref={box} collapsable={false} style={styles.page}>
      <CoursesGrid
        listRef={list}
        courses={isLoading ? shownWhileLoading : courses}
        header={
          <TabHeader
            listRef={list}
            isSearch={isSearch}
            hasCourses={hasCourses}
            external={external}
            findZone={findZone}
            onHold={hold}
            draft={draft}
            onSearch={onSearch}
          />
        }
        substitute={isSearch ? null : substitute}
        tourZone={findZone('trainings')}
        onTourZone={onLastZone}
        onHold={hold}
        onLoadMore={() => dispatch(loadMoreTrainings('trainings'))}
        onRefresh={refresh}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
