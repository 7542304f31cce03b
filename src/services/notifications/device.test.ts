import type * as Expo from 'expo-notifications';
import { AnalyticsService } from '../AnalyticsService';
import { CHANNEL_TEXTS, getGroupIdByChannelId } from './channels';

type Response = Expo.NotificationResponse;

const press = (identifier: string, trigger: object | null, data: object): Response =>
  ({
    actionIdentifier: 'default',
    notification: { date: 1, request: { identifier, trigger, content: { data } } },
  }) as Response;

/** Apple's part of a message is the system's, and its content has only a part of the rest. */
const mockLaunch = press('a', { type: 'push', payload: { aps: {}, notificationKey: 'quiz' } }, {});

/** What the system was told, and what tells the app. */
const mockSystem = {
  shown: jest.fn(),
  groups: jest.fn(),
  channels: jest.fn(),
  deletion: jest.fn(async () => undefined),
  clearing: jest.fn(async () => undefined),
  handler: undefined as Expo.NotificationHandler | undefined,
  hear: (_: Expo.Notification): void => undefined,
  press: (_: Response): void => undefined,
};

jest.mock('expo-task-manager', () => ({}));
jest.mock('expo-notifications', () => ({
  AndroidImportance: {},
  setNotificationHandler: (handler: Expo.NotificationHandler) => Object.assign(mockSystem, { handler }),
  addNotificationReceivedListener: (hear: unknown) => Object.assign(mockSystem, { hear }),
  addNotificationResponseReceivedListener: (press: unknown) => Object.assign(mockSystem, { press }),
  getLastNotificationResponse: () => mockLaunch,
  scheduleNotificationAsync: async (request: object) => mockSystem.shown(request),
  setNotificationChannelGroupAsync: async (id: string) => mockSystem.groups(id),
  setNotificationChannelAsync: async (id: string, channel: object) => mockSystem.channels(id, channel),
  getDevicePushTokenAsync: async () => ({ data: 'token' }),
  unregisterForNotificationsAsync: () => mockSystem.deletion(),
  dismissAllNotificationsAsync: () => mockSystem.clearing(),
}));
jest.mock('expo', () => ({ requireOptionalNativeModule: () => null }));
jest.mock('@/platform/permissions', () => ({
  permissions: { checkNotifications: async () => 'granted', requestNotifications: async () => 'granted' },
}));
jest.mock('@/platform/notifications', () => jest.requireActual('@/platform/notifications/index.ts'));

// The service listens from its first moment.
const { NotificationsService } =
  jest.requireActual<typeof import('../NotificationsService')>('../NotificationsService');

beforeEach(() => void jest.spyOn(console, 'warn').mockReturnValue());

test('each notification goes to a channel that there is', async () => {
  await NotificationsService.createNotificationChannel();
  expect(mockSystem.groups).toHaveBeenCalledTimes(4);
  const created = mockSystem.channels.mock.calls.map(([id]) => id);
  expect(created).toEqual([...Object.keys(CHANNEL_TEXTS), 'DEFAULT_ANDROID_CHANNEL_ID']);
  expect(mockSystem.channels).toHaveBeenCalledWith('courseReminder', {
    name: 'Course reminder',
    description: 'Reminder about unfinished courses',
    groupId: 'trainingsLearningPathsGroup',
  });
  expect(getGroupIdByChannelId('CourseReminder')).toBeUndefined();

  const channelOf = async (data: object) => {
    await NotificationsService.createAndDisplayNotification('Title', '', { ...data });
    return mockSystem.shown.mock.lastCall[0].trigger.channelId;
  };
  const evaluation = { notificationKey: 'notifyUserHotEvaluation', userId: 12 };
  expect(await channelOf(evaluation)).toBe('DEFAULT_ANDROID_CHANNEL_ID');
  expect(mockSystem.shown.mock.lastCall[0].content.data).toEqual({ ...evaluation, userId: '12' });
  expect(await channelOf({ ...evaluation, notificationGroupKey: 'evaluation' })).toBe('evaluation');
  expect(await channelOf({ notificationKey: 'courseReminder', notificationGroupKey: 'quiz' })).toBe(
    'DEFAULT_ANDROID_CHANNEL_ID',
  );
});

test('the press that has launched the app counts once, later ones reach whoever listens', async () => {
  const launched = jest.fn();
  mockSystem.press(mockLaunch);
  await NotificationsService.getInitialNotification(launched);
  await NotificationsService.getInitialNotification(launched);
  expect(launched.mock.calls).toEqual([[{ notificationKey: 'quiz' }]]);

  const [ofMessage, ofOwn, former] = [jest.fn(), jest.fn(), jest.fn()];
  NotificationsService.onNotificationForeground(former);
  const ends = [
    NotificationsService.onNotificationOpened(ofMessage),
    NotificationsService.onNotificationForeground(ofOwn),
  ];
  mockSystem.press(press('b', null, { notificationKey: 'exam' }));
  expect([ofMessage, ofOwn, former].map(({ mock }) => mock.calls.length)).toEqual([0, 1, 0]);
  for (const end of ends) end();
  mockSystem.press(press('c', null, {}));
  expect(former).toHaveBeenCalledTimes(1);
});

test('what the app shows itself is no message', async () => {
  const hear = jest.fn();
  NotificationsService.onNotification(hear);
  const notify = async (trigger: object | null) => {
    const content = { title: 'New', body: null, data: { notificationKey: 'quiz' } };
    const notification = { date: 1, request: { identifier: 'a', trigger, content } } as unknown as Expo.Notification;
    mockSystem.hear(notification);
    return (await mockSystem.handler?.handleNotification(notification))?.shouldShowBanner;
  };
  expect([await notify(null), await notify({ type: 'push' })]).toEqual([true, false]);
  expect(hear.mock.calls).toEqual([['New', '', { notificationKey: 'quiz' }]]);
});

test('the reports hear what kind of message has come, and not what a talk is called', () => {
  const report = jest.fn();
  const end = AnalyticsService.addReceiver(report);
  NotificationsService.onNotification(() => undefined);
  const told = { notificationKey: 'notifyPinnedMessageCommunityTalk', userId: '7', messageId: '12' };
  const content = { title: 'Ada', body: 'At nine', data: { ...told, title: 'Surprise for Ben' } };
  const request = { identifier: 'a', trigger: { type: 'push' }, content };
  mockSystem.hear({ date: 1, request } as unknown as Expo.Notification);
  expect(report.mock.calls).toEqual([['ReceivedNotificationsService', { notification: { data: told } }, undefined]]);
  end();
});

test('a deletion that fails is made up for before there is a new token, with what has come meanwhile', async () => {
  mockSystem.deletion.mockRejectedValue(new Error('No network'));
  await NotificationsService.deletePushToken();
  expect(await NotificationsService.getPushToken()).toBeNull();
  expect(mockSystem.clearing).not.toHaveBeenCalled();
  mockSystem.deletion.mockReset();
  expect(await NotificationsService.getPushToken()).toBe('token');
  expect(await NotificationsService.getPushToken()).toBe('token');
  expect(mockSystem.deletion).toHaveBeenCalledTimes(1);
  expect(mockSystem.clearing).toHaveBeenCalledTimes(1);
});
