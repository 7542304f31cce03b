import { useEffect, useEffectEvent, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, useWindowDimensions } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { FiltersButton } from '@/components/filters/FiltersButton/FiltersButton';
import { TRHomeFiltersDialog } from '@/components/filters/TRHomeFiltersDialog/TRHomeFiltersDialog';
import { TabView } from '@/components/pages/TabView/TabView';
import type { TabRoute } from '@/components/pages/TabView/types';
import { useTabIndex } from '@/components/pages/TabView/useTabIndex';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { FilterTypes } from '@/modules/filters/constants';
import { hasFiltersOptionsGenerator } from '@/modules/filters/selectors';
import { fetchTrainingsByProgressWithFilters, storeForceReFetchTabUpdate } from '@/modules/trainings/actions';
import { TAB_INDEXES } from '@/modules/trainings/constants';
import { selectedFiltersSelector, trainingsTabReFetchGenerator } from '@/modules/trainings/listSelectors';
import { MyTrainingListTypesProgress } from '@/modules/trainings/listTypes';
import type { MyTrainingsFiltersValue, TrainingsProgress } from '@/modules/trainings/types';
import { useKeyboard } from '@/platform/keyboard';
import { EVENTS, EventBus } from '@/services/EventBus';
import { defaultColors } from '@/theme/colors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { TrainingsByProgressList } from './TrainingsByProgressList';

const { NotStarted, InProgress, Finished } = MyTrainingListTypesProgress;

const TABS = [
  { progress: NotStarted, title: 'not_started', testID: 'not_started_tab' },
  { progress: InProgress, title: 'ongoing', testID: 'ongoing_tab' },
  { progress: Finished, title: 'finished', testID: 'finished_tab' },
] as const;

const hasFilterOptionsSelector = hasFiltersOptionsGenerator(FilterTypes.trainingsByProgress);

/** Other filters and new progress put the lists out of date: the one in view is loaded at once. */
function useOutdatedList(progress: TrainingsProgress, update: () => void) {
  const filters = useSelector(selectedFiltersSelector);
  const reason = useSelector(trainingsTabReFetchGenerator(progress)) && filters;
  const updateList = useEffectEvent(update);
  useEffect(() => {
    if (reason) updateList();
  }, [reason]);
}

/** The learner's courses, by how far the learner has got. */
export function MyTrainingsScreen(props: { route?: { params?: RouteParams['MyTrainings'] } }) {
  const dispatch = useDispatch();
  const { closeKeyboard } = useKeyboard();
  const { width } = useWindowDimensions();
  const initial = NavigationService.getParam(props, 'initialTabIndex', TAB_INDEXES.IN_PROGRESS);
  const [index, setIndex] = useTabIndex(initial, TABS.length);
  const [isFiltering, setFiltering] = useState(false);
  const hasFilterOptions = useSelector(hasFilterOptionsSelector);

  const updateTab = (position: number) => {
    const tab = TABS[position];
    if (tab) EventBus.emit(EVENTS.FORCE_MY_TRAININGS_FETCH, tab.progress);
  };
  useOutdatedList(TABS[index]?.progress ?? InProgress, () => updateTab(index));

  const selectTab = (position: number) => {
    // Devices also report the changes that the learner has not made.
    if (position === index) return;
    setIndex(position);
    updateTab(position);
  };
  const showFilters = (isShown: boolean) => {
    closeKeyboard();
    setFiltering(isShown);
  };
  const applyFilters = (filters: MyTrainingsFiltersValue) => {
    showFilters(false);
    for (const [position, { progress }] of TABS.entries()) {
      dispatch(
        position === index
          ? fetchTrainingsByProgressWithFilters(progress, filters)
          : storeForceReFetchTabUpdate(progress, true),
      );
    }
  };
  const renderScene = ({ route }: { route: TabRoute }) => {
    const tab = TABS.find(({ progress }) => progress === route.key);
    return tab && <TrainingsByProgressList progress={tab.progress} />;
  };

  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page} testID="my-courses-main-view">
      <TRHeader
        title={t('my_trainings')}
        headerLeft={<TRBackButton />}
        headerRight={
          hasFilterOptions && (
            <FiltersButton
              isOpen={isFiltering}
              onPress={() => showFilters(!isFiltering)}
              testID="my-courses-filter-button"
            />
          )
        }
      />
      <TabView
        lazy
        navigationState={{
          index,
          routes: TABS.map(({ progress, title, testID }) => ({ key: progress, title: t(title), testID })),
        }}
        onIndexChange={selectTab}
        renderScene={renderScene}
        initialLayout={{ width }}
        testID="my-courses-tab-view"
      />
      {isFiltering && (
        <TRHomeFiltersDialog
          filterType={FilterTypes.trainingsByProgress}
          onDismiss={() => showFilters(false)}
          onApplyFilters={applyFilters}
        />
      )}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.background } });
