import type { FirstState } from '@/store/current';

export const notificationCountSelector = (state: FirstState): number => state.notifications.unreadNotificationCount;

export const notificationInformationCountSelector = (state: FirstState): number =>
  state.notifications.info.unreadNotificationCount;
