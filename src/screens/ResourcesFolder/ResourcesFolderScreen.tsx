import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { FiltersButton } from '@/components/filters/FiltersButton/FiltersButton';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { TAB_INDEXES } from '@/modules/catalog/constants';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { FLAGS, ROOT_FOLDER_ID } from '@/modules/resources/constants';
import { folderGenerator } from '@/modules/resources/selectors';
import { ResourcesTabContainer } from '@/screens/Catalog/resources/ResourcesTabContainer';
import { EVENTS, EventBus } from '@/services/EventBus';
import { defaultColors } from '@/theme/colors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** Milliseconds. Many tunnels are shorter. */
const PATIENCE = 10_000;

const openLibrary = (): void =>
  NavigationService.showTabAnew('CatalogStack', {
    name: 'Catalog',
    params: { initialTabIndex: TAB_INDEXES.RESOURCES },
  });

/** Without a network the library shows only what is on the device, and that lies in no folder. */
function useNetworkNeed(): void {
  const isInView = useIsFocused();
  const isConnected = useIsConnected();
  const isStranded = isInView && !isConnected;
  useLayoutEffect(() => {
    if (!isStranded) return;
    const timer = setTimeout(openLibrary, PATIENCE);
    return () => clearTimeout(timer);
  }, [isStranded]);
}

/** The route "ResourcesFolder": a folder of the library, on a page above that of the folder around it. */
export function ResourcesFolderScreen({ route }: { route: { params?: RouteParams['ResourcesFolder'] } }) {
  const folderId = route.params?.folderId ?? ROOT_FOLDER_ID;
  const [folderSelector] = useState(() => folderGenerator(folderId));
  const { title } = useSelector(folderSelector);
  const isLoading = useLocalFlag(FLAGS.FETCH_RESOURCES_LOADING);
  useNetworkNeed();

  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <TRHeader
        title={title ?? t('resources.resources_tab')}
        headerLeft={<TRBackButton />}
        headerRight={
          !isLoading && (
            <FiltersButton
              onPress={() => EventBus.emit(EVENTS.SHOW_RESOURCES_DIALOG)}
              testID="resources_folder_filter_button"
            />
          )
        }
      />
      <ResourcesTabContainer folderId={folderId} />
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.background } });
