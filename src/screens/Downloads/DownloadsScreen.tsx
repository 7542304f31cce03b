import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useStore } from 'react-redux';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { FiltersButton } from '@/components/filters/FiltersButton/FiltersButton';
import { TabView } from '@/components/pages/TabView/TabView';
import type { TabRoute } from '@/components/pages/TabView/types';
import { useTabIndex } from '@/components/pages/TabView/useTabIndex';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { isResourcesActivatedSelector, offlineListItemsSelector } from '@/modules/resources/selectors';
import { allDownloadedCoursesSelector } from '@/modules/steps/selectors/downloads';
import { device } from '@/platform/device';
import { EVENTS, EventBus } from '@/services/EventBus';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { CoursesTab } from './CoursesTab';
import { ResourcesTab } from './ResourcesTab';

const COURSES = {
  key: 'courses',
  title: 'downloads.courses_tab',
  Tab: CoursesTab,
  filter: EVENTS.SHOW_DOWNLOAD_COURSES_DIALOG,
} as const;

const RESOURCES = {
  key: 'resources',
  title: 'downloads.resources_tab',
  Tab: ResourcesTab,
  filter: EVENTS.SHOW_DOWNLOAD_RESOURCES_DIALOG,
} as const;

/** Opens with what there is. */
const isOnlyLibraryKept = (state: RootState): boolean =>
  isResourcesActivatedSelector(state) &&
  allDownloadedCoursesSelector(state).length === 0 &&
  offlineListItemsSelector(state).length > 0;

/** What is on the device: courses, and files of the company's library where it has one. */
export function DownloadsScreen() {
  const { getState } = useStore<RootState>();
  const { width } = useWindowDimensions();
  // Decided once: a change of the company's settings takes no tab away from under the learner.
  const [tabs] = useState(() => (isResourcesActivatedSelector(getState()) ? [COURSES, RESOURCES] : [COURSES]));
  const [firstIndex] = useState(() => Number(isOnlyLibraryKept(getState())));
  const [index, setIndex] = useTabIndex(firstIndex, tabs.length);

  const renderScene = ({ route }: { route: TabRoute }) => {
    const tab = tabs.find(({ key }) => key === route.key);
    return tab && <tab.Tab />;
  };

  return (
    <View style={styles.page}>
      <TRHeader
        title={t('downloads.title')}
        headerLeft={<TRBackButton />}
        headerRight={
          <FiltersButton
            // The tab in view knows whether there is anything to filter.
            onPress={() => EventBus.emit((tabs[index] ?? COURSES).filter)}
            size={device.isTablet() ? 20 : 18}
            testID="downloads_filter_touchable"
          />
        }
      />
      {tabs.length === 1 ? (
        <CoursesTab />
      ) : (
        <TabView
          lazy
          swipeEnabled={false}
          navigationState={{ index, routes: tabs.map(({ key, title }) => ({ key, title: t(title) })) }}
          onIndexChange={setIndex}
          renderScene={renderScene}
          initialLayout={{ width }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.background } });
