/** @jest-environment jsdom */
import { BaseNavigationContainer } from '@react-navigation/native';
import { act, fireEvent } from '@testing-library/react';
import { storeFlag } from '@/modules/flags/actions';
import { unsubscribeSession } from '@/modules/sessions/actions';
import { getSessionFlag } from '@/modules/sessions/constants';
import { storeUpcomingSessions } from '@/modules/sessions/upcoming/actions';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { loadOutlines } from '@/theme/icons/names';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { Stack } from '@/utils/testNavigators';
import { SessionDetailScreen } from './SessionDetailScreen';

const Nothing = () => null;

const { navigationRef } = NavigationService;
const readRoute = () => navigationRef.getCurrentRoute()?.name;

const SESSION = {
  sessionId: 7,
  moduleTitle: 'Theory',
  trainingTitle: 'Forklift licence',
  moderators: '',
  sessionLocation: null,
  sessionRoom: null,
  sessionMeetingType: null,
  sessionMeetingUrl: '',
  canUnregister: true,
};

beforeAll(loadOutlines);

test('a session that was given back closes its own page, and no other that a link has opened above', async () => {
  const { store } = await startEmptyStore();
  store.dispatch(storeUpcomingSessions([7], { 7: SESSION }));
  const dispatch = jest.spyOn(store, 'dispatch');
  const setBusy = (isBusy: boolean) =>
    act(async () => void store.dispatch(storeFlag(getSessionFlag(7, 'UNSUBSCRIBE_LOADING'), isBusy)));
  const params = { sessionId: 7 };
  const { getByRole } = await renderInApp(
    <BaseNavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="Main" component={Nothing} />
        <Stack.Screen name="SessionDetail">{() => <SessionDetailScreen route={{ params }} />}</Stack.Screen>
        <Stack.Screen name="Training" component={Nothing} />
      </Stack.Navigator>
    </BaseNavigationContainer>,
    store,
  );
  await act(async () => NavigationService.navigate('SessionDetail', params));
  fireEvent.click(getByRole('button', { name: 'Unregister' }));
  expect(dispatch).toHaveBeenCalledWith(unsubscribeSession(7));
  await setBusy(true);

  await act(async () => NavigationService.navigate('Training', { trainingId: 5 }));
  await setBusy(false);
  expect(readRoute()).toBe('Training');
  await act(async () => NavigationService.goBack());
  expect(readRoute()).toBe('Main');
});
