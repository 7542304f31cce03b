import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { isAdminPartnerSelector, isAdminSelector, isGroupManagerSelector } from '@/modules/profile/selectors';
import type { RootState } from '@/store/current';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';
import { formatNotificationForDisplay } from './formatters';
import type { NotificationRecord, NotificationsTabState, NotificationTab } from './types';

export const notificationCountSelector = (state: RootState): number => state.notifications.unreadNotificationCount;

export const notificationInformationCountSelector = (state: RootState): number =>
  state.notifications.info.unreadNotificationCount;

/** Whether the user has requests to answer, and so a tab for them. */
export const mayAnswerRequestsSelector = (state: RootState): boolean =>
  isAdminSelector(state) || isGroupManagerSelector(state) || isAdminPartnerSelector(state);

export const screenSelector = (state: RootState, tab: NotificationTab): NotificationsTabState =>
  state.notifications[tab];

export const isFetchedSelector = (state: RootState, tab: NotificationTab): boolean =>
  screenSelector(state, tab).lastFetchDate !== null;

export const hasRequestsSelector = (state: RootState): boolean => screenSelector(state, 'action').list.length > 0;

export const nextPageSelector = (state: RootState, tab: NotificationTab): number =>
  (screenSelector(state, tab).currentPage || 1) + 1;

/** "Today" is another day after midnight, and another word in another language. */
const toRow = weakMapMemoize((notification: NotificationRecord, _day: string, _locale: string) =>
  formatNotificationForDisplay(notification),
);

/** The same row for the same notification: when one changes, no other is drawn again. One can be among them twice. */
export function notificationsSelector(tab: NotificationTab) {
  const rowsSelector = createSelector(
    (state: RootState) => screenSelector(state, tab).list,
    (state: RootState) => screenSelector(state, tab).items,
    currentLocaleSelector,
    (_state: RootState, day: string) => day,
    (list, items, locale, day) =>
      list.flatMap((id) => {
        const notification = items[id];
        return notification?.notificationData ? [toRow(notification, day, locale)] : [];
      }),
  );
  return (state: RootState) => rowsSelector(state, TimeHelper.currentDate(GlobalDateFormats.mysqldate));
}
