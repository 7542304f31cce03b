import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useFetchOnOpening } from '@/components/hooks/useFetchOnOpening';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { fetchCatalog } from '@/modules/catalog/actions';
import { isNeverFetchedGenerator, lastFetchDateGenerator } from '@/modules/catalog/selectors';
import type { CatalogFiltersValue } from '@/modules/catalog/types';
import { useExternalContent } from '@/modules/catalog/useExternalContent';
import { useIsConnected } from '@/modules/connection/selectors';
import { useSearchDraft } from '../CatalogSearch';
import { CatalogFiltersDialogContainer } from '../filters/CatalogFiltersDialogContainer';
import { useCatalogFiltersDialog } from '../filters/useCatalogFiltersDialog';
import { useFilters } from '../filters/useFilters';
import { useListFlags } from '../listFlags';
import { CoursesPage } from './CoursesPage';

const isNeverFetchedSelector = isNeverFetchedGenerator('trainings');
const lastFetchDateSelector = lastFetchDateGenerator('trainings');

/** All courses that the company offers, below those that were chosen for the learner. */
export function TrainingsTab({ isInFront }: { isInFront: boolean }) {
  const dispatch = useDispatch();
  const dialog = useCatalogFiltersDialog();
  const external = useExternalContent();
  const load = () => {
    external.fetchExternalContent();
    dispatch(fetchCatalog('trainings'));
  };
  useFetchOnOpening(load, useSelector(lastFetchDateSelector));
  // After it: of two first pages the one that was asked for last counts.
  const filters = useFilters('trainings', load);
  const draft = useSearchDraft();
  const isConnected = useIsConnected();
  const isUnknown = useSelector(isNeverFetchedSelector) && !isConnected;
  const { isError, isFiltering, isFiltersError } = useListFlags('trainings');

  const applyFromDialog = (value: CatalogFiltersValue) => {
    dialog.close();
    filters.apply(value);
  };
  const drawContent = () => {
    if (isUnknown) {
      return (
        <TREmptyContent
          iconName="fa-solid fa-wifi-slash"
          text={t('no_connection')}
          testID="catalog_trainings_list_empty_content"
        />
      );
    }
    if (!isError && !isFiltersError)
      return <CoursesPage isInFront={isInFront} external={external} draft={draft} onSearch={filters.search} />;
    if (isFiltering) return <TRLoader />;
    return <LoadFailure iconName="fa-solid fa-book" onRetry={filters.retry} />;
  };
  return (
    <View style={styles.page} testID="catalog_courses_tab_view">
      {drawContent()}
      <CatalogFiltersDialogContainer
        filterType="trainings"
        show={dialog.isOpen}
        onDismiss={dialog.close}
        onApplyFilters={applyFromDialog}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
