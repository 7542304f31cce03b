/*
 * Checks when the press that launched the app is taken and for whom it opens. One session goes
 * through three launches: one with terms still to accept, one for another user, and one for the
 * user who is signed in.
 */
import { prepareTestPlatform, startTestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { notifications } from '@/platform/notifications';
import { NotificationsService } from '@/services/NotificationsService';
import { createTimeout } from '@/utils/createTimeout';
import { checkInitialNotification } from '../actions';
import { authenticationSagas } from '.';

const platform = prepareTestPlatform();
const takePress = jest.spyOn(notifications, 'takePress');
const open = jest.spyOn(NotificationsService, 'handleSelectedNotification').mockReturnValue();

test('the notification that has launched the app waits until its user has passed the forced screens', async () => {
  const { store } = await startTestSession(authenticationSagas);
  store.dispatch(storeProfile({ id: 7 }));
  const path = '/mw/mobiles/runChecksOnLoginOrReconnection';
  await platform.addFault({ method: 'GET', path, status: 200, body: { shouldAcceptTerms: true } });
  store.dispatch(checkInitialNotification());
  await until(async () => (await platform.requests()).some((request) => request.path === path));
  // Nothing signals that a press was left alone, so the saga gets some time after the answer to go
  // wrong.
  await createTimeout(50);
  expect(takePress).not.toHaveBeenCalled();

  const launchBy = async (userId: string) => {
    const data = { notificationKey: 'quiz', userId };
    takePress.mockResolvedValueOnce({ data, isOfMessage: true });
    // Calls add up over the launches, so the wait looks for one more than before. It also outlasts
    // the settling time of 500 ms.
    const { length } = takePress.mock.calls;
    store.dispatch(checkInitialNotification());
    await until(() => takePress.mock.calls.length > length);
    await createTimeout(10);
  };
  // The profile has the id 7, so a notification for 8 is taken but not opened.
  await launchBy('8');
  expect(open).not.toHaveBeenCalled();
  await launchBy('7');
  expect(open).toHaveBeenCalledWith({ notificationKey: 'quiz', userId: '7' });
});
