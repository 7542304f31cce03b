import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRItemHeading3 } from '@/components/cards/TRItemHeading3/TRItemHeading3';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { deleteDownloadedSteps } from '@/modules/steps/actions';
import { FLAGS } from '@/modules/steps/constants';
import { isClassroom, type OfflineModule, offlineTrainingsSelector } from '@/modules/steps/selectors/offline';
import type { StepsTabItem } from '@/modules/steps/types';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { DeleteBar } from './DeleteBar';
import { ListHeader } from './ListHeader';
import { Module, type OfflineStep } from './Module';
import {
  countSelected,
  getSelectedSteps,
  isAllSelected,
  keepAvailable,
  NOTHING_SELECTED,
  type Selection,
  toggleAll,
} from './selection';

const NO_MODULES: OfflineModule[] = [];

const HEADER_TEST_IDS = { all: 'downloads_select_all_steps_checkbox', mode: 'downloads_steps_cancel_edit_button' };

const countRows = (modules: OfflineModule[]): number =>
  modules.reduce((sum, module) => sum + (isClassroom(module) ? 1 : (module.stepsList?.length ?? 0)), 0);

/** Nothing is left to be seen here. Below another page the screen waits: a download there begins with a deletion. */
function useLeavingWhenEmpty(coursesCount: number, modulesCount: number): void {
  const isOnTop = useIsFocused();
  useEffect(() => {
    if (!isOnTop) return;
    if (coursesCount === 0) NavigationService.popToMainAndNavigate('Home');
    else if (modulesCount === 0) NavigationService.goBack();
  }, [isOnTop, coursesCount, modulesCount]);
}

/** What the learner has ticked, if the learner selects, and what deletes it. */
function useSelection(modules: OfflineModule[]) {
  const dispatch = useDispatch();
  const isLoading = useLocalFlag(FLAGS.DELETE_OFFLINE_STEPS_LOADING);
  const [isDeleting, setDeleting] = useState(false);
  const [ticked, setTicked] = useState<Selection>();
  if (isDeleting && !isLoading) {
    setDeleting(false);
    if (ticked) setTicked(NOTHING_SELECTED);
  }

  const selection = ticked && keepAvailable(ticked, modules);
  return {
    selection,
    select: setTicked,
    toggleMode: () => setTicked(selection ? undefined : NOTHING_SELECTED),
    isLoading,
    deleteSelected: () => {
      if (!selection) return;
      dispatch(deleteDownloadedSteps(getSelectedSteps(selection), false, selection.classrooms));
      setDeleting(true);
    },
  };
}

/** The route "StepsList": what of a course is on the device. */
export function StepsListScreen({ route }: { route: { params: RouteParams['StepsList'] } }) {
  const { trainingId, trainingTitle = '', trainingImage = '' } = route.params;
  const courses = useSelector(offlineTrainingsSelector);
  const modules = courses.find((course) => course.trainingId === trainingId)?.modules ?? NO_MODULES;
  const { selection, select, toggleMode, isLoading, deleteSelected } = useSelection(modules);
  const isConnected = useIsConnected();
  const isLandscape = useIsLandscape();
  const beside = { marginHorizontal: isLandscape ? DeviceInsets.getHorizontalSpace() : 0 };
  usePageTitle(trainingTitle);
  useLeavingWhenEmpty(courses.length, modules.length);

  const seeTraining = () => {
    AnalyticsService.logEvent(EventName.SeeAllStepsClicked);
    NavigationService.navigate('Training', { title: trainingTitle, trainingId, showStepsOnStart: true });
  };
  const openStep = ({ id: stepId, title, type: stepType }: OfflineStep) => {
    const params = { stepId, trainingId, title, stepType, displayOnlyDownloadedContent: true };
    AnalyticsService.logEvent(EventName.StepsListPressStepCard, params);
    NavigationService.navigate('Step', params);
  };
  const openSessions = ({ id: moduleId, moduleTitle: title }: StepsTabItem) => {
    const params = { moduleId, trainingId, title, displayOnlyDownloadedContent: true };
    AnalyticsService.logEvent(EventName.StepsListPressStepCard, params);
    NavigationService.navigate('Sessions', params);
  };

  const count = selection ? countSelected(selection) : 0;
  return (
    <View style={styles.page}>
      <TRStatusBarSpacer color={defaultColors.foundations.white} />
      <View style={styles.top}>
        <TRItemHeading3
          imageSource={trainingImage}
          title={trainingTitle}
          subtitle={t('downloads.steps_available_offline', { count: countRows(modules) })}
          onPress={seeTraining}
          containerStyle={beside}
        />
      </View>
      <TRFlatList
        data={modules}
        renderItem={({ item }) => (
          <Module
            module={item}
            selection={selection}
            onSelect={select}
            onOpenStep={openStep}
            onOpenSessions={openSessions}
          />
        )}
        ItemSeparatorComponent={Gap}
        ListHeaderComponent={
          <ListHeader
            isSelecting={selection !== undefined}
            isAllSelected={selection !== undefined && isAllSelected(selection, modules)}
            onToggleAll={() => selection && select(toggleAll(selection, modules))}
            onToggleMode={toggleMode}
            link={{
              text: t('downloads.see_steps'),
              iconName: 'fa-solid fa-book',
              onPress: seeTraining,
              testID: 'downloads_see_all_steps_touchable',
            }}
            testIDs={HEADER_TEST_IDS}
          />
        }
        paddingHorizontal={Spacing.PADDING}
        paddingVertical={Spacing.PADDING}
        withBottomSpace={isConnected && !selection}
        testID="downloads_courses_flatlist"
      />
      {selection && (
        <DeleteBar
          text={t('delete_message') + (count > 0 ? ` (${count})` : '')}
          disabled={count === 0}
          isLoading={isLoading}
          onPress={deleteSelected}
          testID="downloads_delete_steps_button"
        />
      )}
    </View>
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  top: { padding: Spacing.PADDING, backgroundColor: defaultColors.foundations.white },
  gap: { height: Spacing.SMALLER_PADDING },
});
