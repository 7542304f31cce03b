import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ROOT_FOLDER_ID } from '@/modules/resources/constants';
import { getDefaultFiltersValue } from '@/modules/resources/filters';
import { useKeyboard } from '@/platform/keyboard';
import { AnalyticsService } from '@/services/AnalyticsService';
import { EVENTS, EventBus } from '@/services/EventBus';
import { FiltersResourcesDialogContainer } from './FiltersResourcesDialogContainer';
import { ResourcesTab } from './ResourcesTab';
import { useFetch } from './useFetch';
import { useFolder } from './useFolder';
import { useSearchField } from './useSearchField';

interface ResourcesTabContainerProps {
  /** Never another one in the same tab. By default the folder around all others. */
  folderId?: number;
  /** Whether it is the tab in front, where there are others beside it. */
  isInFront?: boolean;
}

/** Whether the filters are shown. The button for them stands in the page's header, and each folder has such a page. */
function useFolderFiltersDialog(isInView: boolean) {
  const { closeKeyboard } = useKeyboard();
  const [isOpen, setOpen] = useState(false);
  const open = useEffectEvent(() => {
    closeKeyboard();
    setOpen(true);
  });
  useLayoutEffect(() => {
    if (!isInView) return;
    const subscription = EventBus.subscribe(EVENTS.SHOW_RESOURCES_DIALOG, () => open());
    return () => EventBus.remove(subscription);
  }, [isInView]);
  return { isOpen, close: () => setOpen(false) };
}

/** One folder of the company's library. */
export function ResourcesTabContainer({ folderId = ROOT_FOLDER_ID, isInFront = true }: ResourcesTabContainerProps) {
  const isInView = useIsFocused() && isInFront;
  const folder = useFolder(folderId);
  const requests = useFetch(folder, isInView);
  // What is searched for takes the place of all filters.
  const search = useSearchField(isInView, folder.isLoading, (text) =>
    requests.apply({ ...getDefaultFiltersValue(), search: text }),
  );
  const dialog = useFolderFiltersDialog(isInView);
  useEffect(() => AnalyticsService.logEvent('NavigateToResources'), []);

  return (
    <View style={styles.tab} testID="catalog_resources_tab_view">
      <ResourcesTab folder={folder} requests={requests} search={search} />
      <FiltersResourcesDialogContainer
        show={dialog.isOpen}
        onDismiss={dialog.close}
        onApplyFilters={(filters) => {
          dialog.close();
          requests.apply(filters);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ tab: { flex: 1 } });
