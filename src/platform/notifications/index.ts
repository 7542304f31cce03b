import { scheduleNotificationAsync, setNotificationHandler } from 'expo-notifications';
import type { Notifications } from './types';

// Without it the system shows nothing as long as the app is in front.
setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: false,
    shouldSetBadge: false,
  }),
});

export const notifications: Notifications = {
  show: async ({ id, title, body, data, color }) => {
    await scheduleNotificationAsync({
      identifier: id,
      content: { title, body, data: { ...data }, color },
      trigger: null,
    });
  },
};
