/** @jest-environment jsdom */
import { BaseNavigationContainer, StackActions } from '@react-navigation/native';
import { act, fireEvent } from '@testing-library/react';
import { resetModuleOfflineById, storeModules } from '@/modules/courseModules/actions';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { deleteDownloadedSteps, removeAllStepsByIds, resetStepsOffline, storeSteps } from '@/modules/steps/actions';
import { DownloadState } from '@/modules/steps/constants';
import { storeTraining } from '@/modules/trainings/actions';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { loadOutlines } from '@/theme/icons/names';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { Stack } from '@/utils/testNavigators';
import { StepsListScreen } from './StepsListScreen';

beforeAll(loadOutlines);

const Nothing = () => null;

const { navigationRef } = NavigationService;
const downloadState = DownloadState.Terminated;
const params = { trainingId: 5, trainingTitle: 'Lifts' };

async function start() {
  const { store } = await startEmptyStore();
  jest.spyOn(store, 'dispatch');
  const step = { trainingId: 5, type: 'text', isAccessible: true, downloadState } as const;
  store.dispatch(storeTraining(5, { id: 5, title: 'Lifts', modules: [50, 51] }));
  store.dispatch(
    storeSteps({ 1: step, 2: { ...step, title: 'Doors' }, 3: step, 4: { ...step, downloadState: undefined } }),
  );
  store.dispatch(
    storeModules({
      50: { id: 50, title: 'Theory', type: 'online', trainingId: 5, stepsList: [1, 2, 3, 4] },
      51: { id: 51, title: 'Practice', type: 'physical', trainingId: 5, stepsList: [], downloadState },
    }),
  );
  const screens = (
    <BaseNavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Nothing} />
        <Stack.Screen name="StepsList">{() => <StepsListScreen route={{ params }} />}</Stack.Screen>
        <Stack.Screen name="Training" component={Nothing} />
      </Stack.Navigator>
    </BaseNavigationContainer>
  );
  const app = await renderInApp(screens, store);
  await act(async () => NavigationService.navigate('StepsList', params));
  return app;
}

const readRoute = () => navigationRef.getCurrentRoute()?.name;

test('downloaded steps and classrooms are counted together and by module, and deleted together', async () => {
  const { store, getByText, getByRole } = await start();
  getByText('THEORY (3)');
  getByText('PRACTICE (1)');
  getByText('4 steps available offline');

  fireEvent.click(getByRole('button', { name: 'Edit' }));
  for (const name of ['Show classroom sessions', 'Doors']) fireEvent.click(getByRole('checkbox', { name }));
  fireEvent.click(getByRole('button', { name: 'Delete (2)' }));
  expect(store.dispatch).toHaveBeenCalledWith(deleteDownloadedSteps([2], false, [51]));
});

test('without downloads the list closes, but not from below another page', async () => {
  const { store } = await start();
  await act(async () => NavigationService.navigate('Training', { trainingId: 5 }));
  await act(async () => {
    store.dispatch(resetStepsOffline());
    store.dispatch(resetModuleOfflineById(51));
  });
  expect(readRoute()).toBe('Training');
  await act(async () => NavigationService.goBack());
  expect(readRoute()).toBe('Home');
});

test('after the last download of a course the list leads back to the others, also to those that a filter hides', async () => {
  const { store } = await start();
  await act(async () => {
    store.dispatch(storeTraining(6, { id: 6, title: 'Stairs', trainingTitle: 'Stairs', modules: [] }));
    store.dispatch(storeSteps({ 9: { trainingId: 6, isAccessible: true, downloadState } }));
    store.dispatch(storeSelectedFilters(FilterTypes.download_courses, { search: 'lifts' }));
    NavigationService.navigate('Training', { trainingId: 5 });
    navigationRef.dispatch(StackActions.push('StepsList', params));
  });
  await act(async () => {
    store.dispatch(removeAllStepsByIds([1, 2, 3]));
    store.dispatch(resetModuleOfflineById(51));
  });
  expect(readRoute()).toBe('Training');
});
