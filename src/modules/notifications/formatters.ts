/*
 * Turns a page of the platform's answer into a list of ids and a table of records, and a record
 * into what a row shows. Ids become numbers in the list and in the table's keys, while each record
 * keeps its id as it came.
 */
import { TimeHelper } from '@/utils/TimeHelper';
import type { NotificationAnswer, NotificationsAnswer } from './answers';
import type { NotificationDisplayRecord, NotificationRecord, NotificationsPage } from './types';

/**
 * A missing, null or zero notificationViewed counts as unread.
 */
const formatNotification = (answer: NotificationAnswer): NotificationRecord => ({
  notificationId: answer.notificationId,
  notificationCreated: answer.notificationCreated,
  notificationData: answer.notificationData,
  isRead: Boolean(answer.notificationViewed),
  imageUrl: answer.imageUrl,
  notificationdefinitionId: answer.notificationdefinitionId,
  notificationExtraData: answer.notificationExtraData,
  actionStatus: answer.actionStatus,
});

/**
 * The page numbers may come as text: "2" becomes 2. If an id occurs twice, the list holds it twice
 * and the table keeps the later record.
 */
export function formatNotifications(page: NotificationsAnswer | null): NotificationsPage {
  // Only missing data is an error. An empty array passes and gives an empty page.
  if (!page?.data) throw new Error('Notification data invalid');
  const { data, nbPage, currentPage } = page;
  return {
    list: data.map(({ notificationId }) => Number(notificationId)),
    items: Object.fromEntries(data.map((answer) => [Number(answer.notificationId), formatNotification(answer)])),
    nbPage: Number.parseInt(String(nbPage), 10),
    currentPage: Number.parseInt(String(currentPage), 10),
  };
}

/**
 * Dates are put into words only here, because wording such as "Today" depends on the moment of
 * reading; the stored record keeps the platform's date.
 */
export const formatNotificationForDisplay = (notification: NotificationRecord): NotificationDisplayRecord => ({
  ...notification,
  notificationCreated: TimeHelper.clockFormatDate(notification.notificationCreated),
});
