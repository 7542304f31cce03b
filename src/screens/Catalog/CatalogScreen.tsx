import { useLayoutEffect, useRef, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, useWindowDimensions } from 'react-native';
import { useSelector } from 'react-redux';
import { FiltersButton } from '@/components/filters/FiltersButton/FiltersButton';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetAction } from '@/components/overlays/TRBottomSheetBox/types';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { TRTourGuideZone } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { TabView } from '@/components/pages/TabView/TabView';
import type { TabRoute } from '@/components/pages/TabView/types';
import { useOwnTabIndex } from '@/components/pages/TabView/useTabIndex';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { TAB_INDEXES } from '@/modules/catalog/constants';
import { isCatalogActivatedSelector } from '@/modules/catalog/selectors';
import { useIsConnected } from '@/modules/connection/selectors';
import { SCREEN_TYPES } from '@/modules/resources/constants';
import { isResourcesActivatedSelector } from '@/modules/resources/selectors';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { EVENTS, EventBus } from '@/services/EventBus';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { useListFlags } from './listFlags';
import { ResourcesTabContainer } from './resources/ResourcesTabContainer';
import { getTourZone } from './tour';
import { TrainingsTab } from './trainings/TrainingsTab';

const { COURSES, RESOURCES } = SCREEN_TYPES;

const COURSES_TAB = { key: COURSES, title: 'resources.courses_tab', testID: 'catalog_courses_tab_button' } as const;
const RESOURCES_TAB = {
  key: RESOURCES,
  title: 'resources.resources_tab',
  testID: 'catalog_resources_tab_button',
} as const;

/** Opens the filters of what is in view. Those of the courses wait until the list is at rest. */
function FilterZone({ isOfResources }: { isOfResources: boolean }) {
  const isConnected = useIsConnected();
  const isLandscape = useIsLandscape();
  const { isLoading, isError, isRefreshing, isLoadingMore } = useListFlags('trainings');
  if (!isConnected || (!isOfResources && (isLoading || isError))) return null;
  return (
    <TRTourGuideZone {...getTourZone('filters', 1, isLandscape)} style={styles.zone}>
      <FiltersButton
        size={device.isTablet() ? 20 : 18}
        disabled={!isOfResources && (isRefreshing || isLoadingMore)}
        onPress={() => EventBus.emit(isOfResources ? EVENTS.SHOW_RESOURCES_DIALOG : EVENTS.TOGGLE_CATALOG_DIALOG)}
        style={styles.button}
        testID="catalog_screen_filter_button"
      />
    </TRTourGuideZone>
  );
}

/** What the learner can do with the course that they hold. */
function CardSheet() {
  const sheet = useRef<SheetHandle>(null);
  const [actions, setActions] = useState<SheetAction[]>([]);
  useLayoutEffect(() => {
    const subscription = EventBus.subscribe(EVENTS.SHOW_CATALOG_TRAINING_BOTTOM_SHEET_ACTIONS, (offered) => {
      setActions(offered);
      sheet.current?.show();
    });
    return () => EventBus.remove(subscription);
  }, []);
  return <TRBottomSheetBox ref={sheet} actions={actions} withBottomSpace={false} />;
}

/** What the company offers: its courses and its resources. */
export function CatalogScreen(props: { route?: { params?: RouteParams['Catalog'] } }) {
  const { width } = useWindowDimensions();
  const hasCourses = useSelector(isCatalogActivatedSelector);
  const hasResources = Boolean(useSelector(isResourcesActivatedSelector));
  // The tabs stay as they were when the page was opened.
  const [tabs] = useState(() => [...(hasCourses ? [COURSES_TAB] : []), ...(hasResources ? [RESOURCES_TAB] : [])]);
  const routes = tabs.map(({ title, ...tab }) => ({ ...tab, title: t(title) }));
  const [index, setIndex] = useOwnTabIndex(NavigationService.getParam(props, 'initialTabIndex', TAB_INDEXES.COURSES));

  if (!hasCourses && !hasResources) {
    return <TREmptyContent iconName="fa-solid fa-book" text={t('catalog_deactivated')} />;
  }
  const onlyResources = !hasCourses;
  const [only = { key: COURSES, title: '' }, ...others] = routes;
  const shown = others.length > 0 ? routes[index] : only;
  const renderScene = ({ route: { key } }: { route: TabRoute }) => {
    const Tab = key === RESOURCES ? ResourcesTabContainer : TrainingsTab;
    return <Tab isInFront={shown?.key === key} />;
  };
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <TRHeader
        title={t(onlyResources ? 'resources.resources_tab' : 'catalog')}
        headerRight={<FilterZone isOfResources={shown?.key === RESOURCES} />}
      />
      {others.length > 0 ? (
        <TabView
          lazy
          swipeEnabled={false}
          navigationState={{ index, routes }}
          onIndexChange={setIndex}
          renderScene={renderScene}
          initialLayout={{ width }}
        />
      ) : (
        renderScene({ route: only })
      )}
      <CardSheet />
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  // The spotlight lies around the button alone.
  zone: { marginEnd: Metrics.CATALOG_SCREEN.right },
  button: { marginEnd: 0 },
});
