import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { FiltersResourcesDialog } from '@/components/filters/FiltersResourcesDialog/FiltersResourcesDialog';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { t } from '@/i18n/i18n';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { checkDownloadResources } from '@/modules/resources/actions';
import { FLAGS } from '@/modules/resources/constants';
import { downloadedResourcesSelector } from '@/modules/resources/downloads';
import {
  downloadFiltersSelector,
  filterDownloadResourceGenerator,
  hasFiltersGenerator,
  offlineListItemsSelector,
} from '@/modules/resources/selectors';
import { AnalyticsService } from '@/services/AnalyticsService';
import { EVENTS } from '@/services/EventBus';
import type { RootState } from '@/store/current';
import { Spacing } from '@/theme/Spacing';
import { useCheck, useIsChecking } from './availability';
import { NothingDownloaded } from './NothingDownloaded';
import { openLibrary } from './openLibrary';
import { ResourceLazyLoading } from './ResourceLazyLoading';
import { ResourcesList } from './ResourcesList';
import { useSelecting } from './useSelecting';

const hasFiltersSelector = hasFiltersGenerator(downloadFiltersSelector);
const filtersSelector = filterDownloadResourceGenerator();

/** What is on the device of the company's library. */
export function ResourcesTab() {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const resources = useSelector(downloadedResourcesSelector);
  const hasFilters = useSelector(hasFiltersSelector);
  const filters = useSelector(filtersSelector);
  const isChecking = useIsChecking(FLAGS.CHECK_DOWNLOADED_RESOURCES_LOADING);
  const [isFiltering, setFiltering] = useState(false);
  const isEmpty = resources.length === 0;
  // Also while the filters hide the whole list.
  const selecting = useSelecting(resources);

  useEffect(() => AnalyticsService.logEvent('NavigateToDownloadResources'), []);
  const isAsked = useCheck(() => {
    const ids = offlineListItemsSelector(getState()).map(({ id }) => id);
    if (ids.length > 0) dispatch(checkDownloadResources(ids));
  });

  useAppEvent(EVENTS.SHOW_DOWNLOAD_RESOURCES_DIALOG, () => {
    if (hasFilters || !isEmpty) setFiltering(true);
  });

  const drawContent = () => {
    if (isChecking) return <ResourceLazyLoading />;
    if (!isEmpty) return <ResourcesList resources={resources} hasFilters={hasFilters} selecting={selecting} />;
    if (hasFilters) return <TRSearchResultsHeader numberOfResults={0} containerStyle={styles.results} />;
    return (
      <NothingDownloaded
        text={t('downloads.empty_resources')}
        subtext={t('downloads.empty_resources_subtitle')}
        textButton={t('downloads.go_to_resources')}
        onPress={openLibrary}
        buttonTestID="downloads_empty_resources_button"
      />
    );
  };
  return (
    <View style={styles.tab} testID="downloads_resources_screen_container">
      {/* The list would be drawn in vain, for the skeleton to take its place at once. */}
      {isAsked && drawContent()}
      <FiltersResourcesDialog
        show={isFiltering}
        filters={filters}
        hasFilters={hasFilters}
        onDismiss={() => setFiltering(false)}
        onApplyFilters={(chosen) => {
          setFiltering(false);
          dispatch(storeSelectedFilters(FilterTypes.download_resources, { ...chosen }));
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ tab: { flex: 1 }, results: { margin: Spacing.PADDING } });
