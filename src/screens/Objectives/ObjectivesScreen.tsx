import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { FiltersButton } from '@/components/filters/FiltersButton/FiltersButton';
import { useIsLow } from '@/components/hooks/useIsLow';
import { useOpening } from '@/components/hooks/useOpening';
import { TRTourGuideZone } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { useOnceTour } from '@/components/overlays/TRTourGuideZone/useOnceTour';
import { TabView } from '@/components/pages/TabView/TabView';
import type { TabRoute } from '@/components/pages/TabView/types';
import { useTabIndex } from '@/components/pages/TabView/useTabIndex';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { fetchMyLevelsAction, storeSelectedFiltersAndNavigateToThePopulatedTab } from '@/modules/objectives/actions';
import { SCREEN_TYPES } from '@/modules/objectives/constants';
import { areLevelsShownSelector, isGamificationActivatedSelector } from '@/modules/objectives/listSelectors';
import { selectDefaultTab } from '@/modules/objectives/tabs';
import type { ObjectivesFiltersValue } from '@/modules/objectives/types';
import { objectivesInstructionsSelector, objectivesSelector } from '@/modules/profile/selectors';
import { focus } from '@/platform/focus';
import { useKeyboard } from '@/platform/keyboard';
import { AnalyticsService } from '@/services/AnalyticsService';
import { defaultColors } from '@/theme/colors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { clamp } from '@/utils/numbers';
import { createValue } from '@/utils/value';
import { FiltersDialog } from './FiltersDialog';
import { Levels } from './levels/Levels';
import { COLLAPSE_DISTANCE, LOST_HEIGHT } from './levels/sizes';
import { ObjectivesTab } from './list/ObjectivesTab';
import { Shrinking } from './shrinking';

const TOUR = 'goals';

const TABS = [
  { key: SCREEN_TYPES.NOTSTARTED, title: 'not_started' },
  { key: SCREEN_TYPES.ONGOING, title: 'ongoing' },
  { key: SCREEN_TYPES.COMPLETED, title: 'completed' },
] as const;

/** Every visit begins with whole lists. The tabs ask for theirs as soon as they are drawn. */
function useVisit(hasLevels: boolean): boolean {
  const dispatch = useDispatch();
  const [isOpen, setOpen] = useState(false);
  useOpening(() => {
    dispatch(storeSelectedFiltersAndNavigateToThePopulatedTab());
    if (hasLevels) dispatch(fetchMyLevelsAction());
    setOpen(true);
  });
  useEffect(() => () => void dispatch(storeSelectedFiltersAndNavigateToThePopulatedTab()), [dispatch]);
  return isOpen;
}

/** The route "Objectives": what the learner is to reach, and how near it is. */
export function ObjectivesScreen(props: { route: { params?: RouteParams['Objectives'] } }) {
  const dispatch = useDispatch();
  const { closeKeyboard } = useKeyboard();
  const { width } = useWindowDimensions();
  const counts = useSelector(objectivesSelector);
  const hasLevels = Boolean(useSelector(isGamificationActivatedSelector));
  // The lists would have no room below them.
  const isLow = useIsLow();
  const areLevelsShown = useSelector(areLevelsShownSelector) && !isLow;
  const instructions = useSelector(objectivesInstructionsSelector);
  const isInView = useIsFocused();

  const isOpen = useVisit(hasLevels);
  const [initialIndex] = useState(() => NavigationService.getParam(props, 'index') ?? selectDefaultTab(counts));
  const [selectedObjectiveId] = useState(() => NavigationService.getParam(props, 'id') ?? null);
  const [index, setIndex] = useTabIndex(initialIndex, TABS.length, isInView);
  const [isFiltering, setFiltering] = useState(false);
  const [hasInstructions, setInstructions] = useState(true);
  const { isActive: isTourActive } = useOnceTour({
    tourKey: TOUR,
    target: PRODUCT_TOUR_TARGETS.GOALS,
    isReady: areLevelsShown && NavigationService.getParam(props, 'origin') !== 'deepLink',
  });

  // The list in view moves the levels, and nothing is drawn anew for it.
  const [shrunk] = useState(() => createValue(0));
  const lostHeight = areLevelsShown ? LOST_HEIGHT : 0;
  const showTab = (position: number) => {
    shrunk.set(0);
    setIndex(position);
  };

  const showFilters = (isShown: boolean) => {
    closeKeyboard();
    setFiltering(isShown);
  };
  const applyFilters = (filters: ObjectivesFiltersValue) => {
    AnalyticsService.logEvent('OBJECTIVES_APPLY_FILTER', { ...filters });
    showFilters(false);
    dispatch(storeSelectedFiltersAndNavigateToThePopulatedTab(filters, index, TABS));
  };

  const renderScene = ({ route }: { route: TabRoute }) => {
    const position = TABS.findIndex(({ key }) => key === route.key);
    const tab = TABS[position];
    return (
      tab && (
        <ObjectivesTab
          kind={tab.key}
          selectedObjectiveId={selectedObjectiveId}
          isFirst={position === initialIndex}
          instructions={hasInstructions && typeof instructions === 'string' ? instructions : undefined}
          onCloseInstructions={() => setInstructions(false)}
          pointsBelow={lostHeight}
          shrunk={shrunk}
          // A hidden list scrolls as well when it gets shorter.
          onScroll={(offset) => position === index && shrunk.set(clamp(offset / COLLAPSE_DISTANCE, 0, 1))}
        />
      )
    );
  };
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page} testID="my-objectives-main-view">
      <TRHeader
        title={t('objectives')}
        headerLeft={<TRBackButton />}
        headerRight={
          <FiltersButton
            isOpen={isFiltering}
            onPress={() => showFilters(!isFiltering)}
            testID="objectives-filters-button"
          />
        }
      />
      {isOpen && (
        <View style={[styles.content, focus.steadyFrame]}>
          {hasLevels && (
            <TRTourGuideZone
              tourKey={TOUR}
              zone={1}
              active={isTourActive}
              shape="rectangle"
              borderRadius={8}
              maskOffset={0}
              tooltipBottomOffset={20}
              isArrowCentred
              title={t('tour.goals.title')}
              description={t('tour.goals.description')}
              // A phone that is turned back still has the level that was chosen.
              style={isLow && styles.hidden}
            >
              <Levels shrunk={shrunk} />
            </TRTourGuideZone>
          )}
          {/* The tabs keep their size, or the list would jump back as it grows. They slide up from below the screen. */}
          <Shrinking by={shrunk} rise={lostHeight} style={[styles.content, { marginBottom: -lostHeight }]}>
            <TabView
              lazy
              navigationState={{ index, routes: TABS.map(({ key, title }) => ({ key, title: t(title) })) }}
              onIndexChange={showTab}
              renderScene={renderScene}
              initialLayout={{ width }}
              tabStyle={styles.tabs}
            />
          </Shrinking>
        </View>
      )}
      {isFiltering && <FiltersDialog onDismiss={() => showFilters(false)} onApplyFilters={applyFilters} />}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  content: { flex: 1, backgroundColor: defaultColors.foundations.background },
  hidden: { display: 'none' },
  tabs: { borderBottomWidth: 0 },
});
