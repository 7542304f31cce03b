import {
  AndroidImportance,
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  dismissAllNotificationsAsync,
  dismissNotificationAsync,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  type Notification,
  type NotificationResponse,
  type NotificationTaskPayload,
  registerTaskAsync,
  scheduleNotificationAsync,
  setNotificationChannelAsync,
  setNotificationChannelGroupAsync,
  setNotificationHandler,
  unregisterForNotificationsAsync,
} from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { AppState, Platform } from 'react-native';
import { storage } from '@/platform/storage';
import { createPresses } from './createPresses';
import { areGoogleServicesAvailable } from './googleServices';
import type { Notifications } from './types';

const LEFT_TOKEN = 'left_push_token';

const BACKGROUND_TASK = 'notifications';

/** Everything that is shown passes by here, the app's own notifications as well. */
const isMessage = ({ request: { trigger } }: Notification): boolean =>
  trigger !== null && 'type' in trigger && trigger.type === 'push';

/** On iOS the content has only a part of what was sent. */
function dataOf({ request: { trigger, content } }: Notification): object {
  if (trigger === null || !('payload' in trigger) || !trigger.payload) return content.data ?? {};
  const { aps: _ofSystem, ...data } = trigger.payload;
  return data;
}

// The app itself shows what comes for its user while it is in front. Without this the system would show nothing at all.
setNotificationHandler({
  handleNotification: async (notification) => ({
    shouldShowBanner: !isMessage(notification),
    shouldShowList: !isMessage(notification),
    shouldPlaySound: false,
    shouldSetBadge: false,
  }),
});

const presses = createPresses();

const idOf = ({ notification, actionIdentifier }: NotificationResponse): string =>
  [notification.request.identifier, notification.date, actionIdentifier].join();

let last: string | undefined;

/** The press that has launched the app can come twice. */
function hearPress(response: NotificationResponse): void {
  const id = idOf(response);
  if (id === last) return;
  last = id;
  const { notification } = response;
  presses.add({ data: dataOf(notification), isOfMessage: isMessage(notification) });
}

addNotificationResponseReceivedListener(hearPress);
const launchPress = getLastNotificationResponse();
if (launchPress) hearPress(launchPress);

const isPress = (payload: NotificationTaskPayload): payload is NotificationResponse => 'actionIdentifier' in payload;

export const notifications: Notifications = {
  system: Platform.OS === 'ios' ? 'ios' : 'android',

  show: async ({ id, title, body, data, color, channelId }) => {
    await scheduleNotificationAsync({
      identifier: id,
      content: { title, body, data: { ...data }, color },
      trigger: channelId ? { channelId } : null,
    });
  },

  clear: dismissAllNotificationsAsync,

  channels:
    Platform.OS === 'ios'
      ? undefined
      : {
          createGroup: (id, name) => setNotificationChannelGroupAsync(id, { name }),
          create: (id, channel) =>
            setNotificationChannelAsync(id, { ...channel, importance: AndroidImportance.DEFAULT }),
        },

  getToken: async () => {
    await notifications.deleteLeftToken();
    if (!(await areGoogleServicesAvailable())) return null;
    const { data } = await getDevicePushTokenAsync();
    return String(data);
  },
  deleteToken: async () => {
    // The app may end before the service has answered.
    await storage.write({ [LEFT_TOKEN]: 'left' });
    await unregisterForNotificationsAsync();
    // Until then there were messages, which nobody else may read.
    await notifications.clear();
    await storage.write({ [LEFT_TOKEN]: undefined });
  },
  deleteLeftToken: async () => {
    if (await storage.read(LEFT_TOKEN)) await notifications.deleteToken();
  },

  onMessage: (listener) => {
    const subscription = addNotificationReceivedListener((notification) => {
      if (!isMessage(notification)) return;
      const { title, body } = notification.request.content;
      listener({ title: title ?? undefined, body: body ?? undefined, data: dataOf(notification) });
    });
    return () => subscription.remove();
  },
  onPress: presses.subscribe,
  takePress: async () => presses.take(),

  watchBackground: ({ onMessage, onAction }) => {
    defineTask<NotificationTaskPayload>(BACKGROUND_TASK, async ({ data: payload }) => {
      if (isPress(payload)) {
        const isOver = await onAction(payload.actionIdentifier);
        if (isOver) await dismissNotificationAsync(payload.notification.request.identifier);
      }
      // In front, whoever listens to messages hears of it.
      else if (AppState.currentState !== 'active') await onMessage(payload.data);
    });
    registerTaskAsync(BACKGROUND_TASK).catch((error) => {
      console.warn('What comes in the background is not counted:', error);
    });
  },
};
