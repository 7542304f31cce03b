/*
 * Reads the unread counts from the notifications state, the information count from its nested info
 * part.
 */
import type { RootState } from '@/store/current';

export const notificationCountSelector = (state: RootState): number => state.notifications.unreadNotificationCount;

export const notificationInformationCountSelector = (state: RootState): number =>
  state.notifications.info.unreadNotificationCount;
