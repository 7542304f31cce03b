import { useRef, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { FiltersButton } from '@/components/filters/FiltersButton/FiltersButton';
import { useFetchOnOpening } from '@/components/hooks/useFetchOnOpening';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { fetchTrainingsList } from '@/modules/catalog/actions';
import { lastFetchDateGenerator } from '@/modules/catalog/selectors';
import type { CatalogCardItem, CatalogFiltersValue } from '@/modules/catalog/types';
import { useSearchDraft } from '@/screens/Catalog/CatalogSearch';
import { useCardActions } from '@/screens/Catalog/cardActions';
import { CatalogFiltersDialogContainer } from '@/screens/Catalog/filters/CatalogFiltersDialogContainer';
import { useCatalogFiltersDialog } from '@/screens/Catalog/filters/useCatalogFiltersDialog';
import { useFilters } from '@/screens/Catalog/filters/useFilters';
import { useListFlags } from '@/screens/Catalog/listFlags';
import { defaultColors } from '@/theme/colors';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { SectionCards } from './SectionCards';

function Section({ title, catalogSection: type }: RouteParams['TrainingsList']) {
  const dispatch = useDispatch();
  const load = () => void dispatch(fetchTrainingsList(type));
  useFetchOnOpening(load, useSelector(lastFetchDateGenerator(type)));
  // After it: of two first pages the one that was asked for last counts.
  const filters = useFilters(type, load);
  const draft = useSearchDraft();
  const { isLoading, isRefreshing, isLoadingMore, isFiltering, ...flags } = useListFlags(type);
  const isError = flags.isError || flags.isFiltersError;

  const dialog = useCatalogFiltersDialog();
  const applyFromDialog = (value: CatalogFiltersValue) => {
    dialog.close();
    filters.apply(value);
  };

  const sheet = useRef<SheetHandle>(null);
  const getActions = useCardActions();
  const [heldCard, setHeldCard] = useState<CatalogCardItem>();
  const hold = (card: CatalogCardItem) => {
    setHeldCard(card);
    sheet.current?.show();
  };

  if (isLoading || (isError && isFiltering)) return <TRLoader />;
  if (isError) return <LoadFailure iconName="fa-solid fa-book" onRetry={filters.retry} />;
  return (
    <>
      <TRHeader
        title={title}
        headerLeft={<TRBackButton />}
        headerRight={
          <FiltersButton
            isOpen={dialog.isOpen}
            disabled={isRefreshing || isLoadingMore}
            onPress={dialog.open}
            testID="catalog_screen_filter_button"
          />
        }
      />
      <CatalogFiltersDialogContainer
        filterType={type}
        show={dialog.isOpen}
        onDismiss={dialog.close}
        onApplyFilters={applyFromDialog}
      />
      <SectionCards type={type} draft={draft} onSearch={filters.search} onHold={hold} />
      <TRBottomSheetBox ref={sheet} withBottomSpace={false} actions={heldCard && getActions(heldCard)} />
    </>
  );
}

/** The route "TrainingsList": all courses of one of the catalogue's short lists. */
export function CatalogSectionListScreen({ route }: { route: { params: RouteParams['TrainingsList'] } }) {
  const { title, catalogSection } = route.params;
  return (
    <KeyboardAvoidingView
      behavior="padding"
      style={styles.page}
      testID={`catalog_section_list_screen_${catalogSection}`}
    >
      {/* Whoever opens another list from outside may find this page in its place. */}
      <Section key={catalogSection} title={title} catalogSection={catalogSection} />
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.background } });
