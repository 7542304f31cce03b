import type { Notifications } from './types';

export const notifications: Notifications = {
  show: async ({ id, title, body, data }) => {
    if (globalThis.Notification?.permission !== 'granted') return;
    // A phone's browser lets only the worker show some.
    const registration = await navigator.serviceWorker?.getRegistration();
    await registration?.showNotification(title, { body, data, tag: id });
  },
};
