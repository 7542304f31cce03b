import { clearStore, storeFrontUrl } from '@/modules/authentication/actions';
import { goOffline, goOnline, prepareTestPlatform, startTestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeProfile } from '@/modules/profile/actions';
import { notifications } from '@/platform/notifications';
import { permissions } from '@/platform/permissions';
import { AnalyticsService } from '@/services/AnalyticsService';
import { NotificationsService } from '@/services/NotificationsService';
import { createTimeout } from '@/utils/createTimeout';
import { disablePushToken, filterNotification, handleNotification, sendPushToken } from './actions';
import { pushSagas } from './sagas';
import { pushTokenSagas } from './sagas/token';
import { pushTokenSelector } from './selectors';

const platform = prepareTestPlatform();
const getToken = jest.spyOn(notifications, 'getToken');
const deleteToken = jest.spyOn(notifications, 'deleteToken').mockResolvedValue();
const deleteLeftToken = jest.spyOn(notifications, 'deleteLeftToken').mockResolvedValue();
const show = jest.spyOn(notifications, 'show').mockResolvedValue();
const open = jest.spyOn(NotificationsService, 'handleSelectedNotification').mockReturnValue();
const logEvent = jest.spyOn(AnalyticsService, 'logEvent').mockReturnValue();
jest.spyOn(permissions, 'checkNotifications').mockResolvedValue('granted');
jest.spyOn(permissions, 'requestNotifications').mockResolvedValue('granted');

let store: Awaited<ReturnType<typeof startTestSession>>['store'];
const start = async () => {
  ({ store } = await startTestSession([...pushTokenSagas, ...pushSagas]));
  store.dispatch(storeFrontUrl(platform.url));
  store.dispatch(storeProfile({ id: 7 }));
};
beforeEach(async () => {
  jest.clearAllMocks();
  await start();
});

const SUBSCRIPTION = JSON.stringify({ endpoint: 'https://push.example/1', keys: {} });
const findSaved = async () => (await platform.requests()).filter(({ path }) => path.endsWith('/save-device-token'));

test('a logout need not wait for a push service that never answers, nor does the next user', async () => {
  getToken.mockResolvedValueOnce(SUBSCRIPTION);
  store.dispatch(sendPushToken());
  await until(async () => (await findSaved()).length === 1);
  expect((await findSaved())[0]?.body).toMatchObject({ deviceOs: 'web', packageId: 'com.palvex.learning' });

  getToken.mockReturnValueOnce(new Promise(() => undefined));
  store.dispatch(sendPushToken());
  await until(() => getToken.mock.calls.length === 2);
  store.dispatch(disablePushToken());
  store.dispatch(clearStore());
  await until(() => deleteToken.mock.calls.length === 1);
  expect(deleteToken).toHaveBeenCalledWith(SUBSCRIPTION);
  expect(pushTokenSelector(store.getState())).toBeNull();

  await start();
  getToken.mockResolvedValueOnce(SUBSCRIPTION);
  store.dispatch(sendPushToken());
  await until(async () => (await findSaved()).length === 2);
});

test('what could not be deleted is made up for as soon as there is a network', async () => {
  goOffline();
  await createTimeout(10);
  expect(deleteLeftToken).not.toHaveBeenCalled();
  goOnline();
  await until(() => deleteLeftToken.mock.calls.length > 0);
});

test.each([
  ['valid', { userId: '0007', notificationKey: 'quiz' }, 1],
  ['userMismatch', { userId: '8', notificationKey: 'quiz' }, 0],
  ['userMismatch', { notificationKey: 'quiz' }, 0],
  ['invalidType', { userId: '7', notificationKey: 'Quiz' }, 0],
])('a notification is %s for %j', async (status, data, times) => {
  const unread = () => store.getState().notifications.unreadNotificationCount;
  const before = unread();
  store.dispatch(filterNotification('New quiz', '', data));
  store.dispatch(handleNotification(data));
  await createTimeout(10);
  expect(logEvent).toHaveBeenCalledWith('PushNotificationReceived', expect.objectContaining({ status }));
  expect([show.mock.calls.length, open.mock.calls.length, unread() - before]).toEqual([times, times, times]);
});
