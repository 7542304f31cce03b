import { badge } from '@/platform/badge';
import { notifications } from '@/platform/notifications';
import type { Press } from '@/platform/notifications/types';
import { getErrorMessage } from '@/utils/errors';
import { entriesOf, isObject } from '@/utils/records';
import { AnalyticsService, EventName, toTold } from './AnalyticsService';
import { CrashReportService } from './crashReports/CrashReportService';
import { ChannelIds, chooseChannel } from './notifications/channels';
import type { NotificationData } from './notifications/types';
import { checkNotificationsPermission, requestNotificationsPermission } from './permissions';

/** Shows what a notification is about. This service knows none of the app's pages. */
type Router = (data: NotificationData) => void;

let router: Router | undefined;

const formatFields = (record: object): object =>
  Object.fromEntries(entriesOf(record).map(([name, value]) => [name, toText(value)]));

function toText(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(toText);
  if (isObject(value)) return formatFields(value);
  return value === null || value === undefined ? value : String(value);
}

const formatData = ({ userId, ...data }: NotificationData): object => ({
  ...formatFields(data),
  ...(userId !== undefined && { userId: String(userId) }),
});

const hasKind = (data: object): boolean =>
  'notificationKey' in data && typeof data.notificationKey === 'string' && data.notificationKey !== '';

type Subscribe<Heard> = (listener: (heard: Heard) => void) => () => void;

/** While one page gives way to another, both listen. Only the one that came last is told. */
function tellLatest<Heard>(subscribe: Subscribe<Heard>): Subscribe<Heard> {
  const listeners: ((heard: Heard) => void)[] = [];
  return (listener) => {
    listeners.push(listener);
    const end = subscribe((heard) => {
      if (listeners.at(-1) === listener) listener(heard);
    });
    return () => {
      listeners.splice(listeners.indexOf(listener), 1);
      end();
    };
  };
}

const createOnPress = (isHeard: (press: Press) => boolean): Subscribe<NotificationData> =>
  tellLatest((listener) =>
    notifications.onPress((press) => {
      if (isHeard(press)) listener({ ...press.data });
    }),
  );

const onMessage = tellLatest(notifications.onMessage);

/** Null after a failure, which nobody waits for. */
async function orWarn<Result>(text: string, work: Promise<Result>): Promise<Result | null> {
  try {
    return await work;
  } catch (error) {
    console.warn(text, getErrorMessage(error));
    return null;
  }
}

let question: Promise<boolean> | undefined;

/** Asks the user, once in a run of the app: several ask, and nobody should have to answer twice. */
async function registerForPushNotifications(): Promise<boolean> {
  if (await checkNotificationsPermission()) return true;
  question ??= requestNotificationsPermission();
  await question;
  return checkNotificationsPermission();
}

async function askForToken(): Promise<string | null> {
  return (await registerForPushNotifications()) ? notifications.getToken() : null;
}

/** The app's one gateway to notifications: its own, and those that come from the platform through a push service. */
export const NotificationsService = {
  registerForPushNotifications,
  checkPostNotification: checkNotificationsPermission,

  /** Null where the user or the device has none of it. It may never answer. */
  getPushToken: (): Promise<string | null> => orWarn('Could not get the push token:', askForToken()),

  /** Where it fails, the device remembers it. With a token, that one alone is meant. */
  deletePushToken: (token?: string): Promise<unknown> =>
    orWarn('Could not delete the push token:', notifications.deleteToken(token)),

  /** Never fails. Systems without channels do nothing. */
  async createNotificationChannel(): Promise<void> {
    try {
      if (!notifications.channels) return;
      const { createChannels } = await import('./notifications/createChannels');
      await createChannels(notifications.channels);
    } catch (error) {
      CrashReportService.captureException(error);
    }
  },

  /** Never fails. One with the id of another takes its place; without an id it stands beside all others. */
  async createAndDisplayNotification(
    title: string,
    body: string,
    data: NotificationData = {},
    id?: string,
    color?: string,
  ): Promise<void> {
    const notificationId = id || Date.now().toString(16);
    try {
      const shown = { id: notificationId, title, body, data: formatData(data), color };
      await notifications.show({ ...shown, channelId: chooseChannel(data) });
    } catch (error) {
      const details = { title, body, data, notificationId, primaryColor: color };
      console.warn('Something went wrong when creating notification', details, getErrorMessage(error));
      CrashReportService.captureException(error);
    }
  },

  // Each of these returns the end of its subscription.

  /** A press on what the system has shown while the app was away. */
  onNotificationOpened: createOnPress(({ isOfMessage }) => isOfMessage),

  /** A message that has come while the app is in front, where nothing shows it yet. */
  onNotification: (callback: (title: string, body: string, data: NotificationData) => void): (() => void) =>
    onMessage(({ title = '', body = '', data }) => {
      if (!hasKind(data)) return;
      // Its texts can be private messages, and its data name talks.
      AnalyticsService.logEvent(EventName.ReceivedNotificationsService, { notification: { data: toTold(data) } });
      if (title || body) callback(title, body, { ...data });
    }),

  /** The press that has launched the app, or has come while nobody could follow it. It is given once. */
  async getInitialNotification(callback: (data: NotificationData) => void): Promise<void> {
    const press = await notifications.takePress();
    if (press) callback({ ...press.data });
  },

  /** Opens what it is about. */
  handleSelectedNotification: (data: NotificationData): void => router?.(data),
  validNotificationsTypes: Object.values<string>(ChannelIds),

  /** To be called before the app draws anything. */
  onNotificationBackground: (): void =>
    notifications.watchBackground({
      onMessage: async (data) => {
        if (hasKind(data)) await badge.change(1);
      },
      onAction: async (action) => {
        const isRead = action === 'mark-as-read';
        if (isRead) await badge.change(-1);
        return isRead;
      },
    }),

  /** A press on one that the app itself has shown. */
  onNotificationForeground: createOnPress(({ isOfMessage }) => !isOfMessage),

  clearNotificationsBadge: (): Promise<boolean> => badge.setCount(0),
  incrementBadgeIconApp: (): Promise<boolean> => badge.change(1),
  setBadgeCount: badge.setCount,

  /** Makes up for a deletion of the token that has failed. */
  deleteLeftPushToken: (): Promise<unknown> =>
    orWarn('Could not delete the push token:', notifications.deleteLeftToken()),

  setRouter(newRouter: Router): void {
    router = newRouter;
  },
};
