import type { NotificationAction } from './answers';

/** The lists behind the bell, as the platform names them: requests, and all else. */
export type NotificationTab = 'action' | 'info';

/** What somebody answers to a request. */
export type RequestAnswer = Extract<NotificationAction, 'accepted' | 'declined'>;

export interface NotificationRecord {
  /** As the platform has sent it, number or text. */
  notificationId: number | string;
  /** By the clocks of the platform. */
  notificationCreated: string;
  /** HTML. */
  notificationData: string;
  isRead: boolean;
  imageUrl?: string | null;
  notificationdefinitionId: number;
  /** JSON. */
  notificationExtraData?: string | null;
  /** Absent where there is nothing to answer. */
  actionStatus?: NotificationAction | null;
}

/** What the lists show: `notificationCreated` reads "Today, 14:07". */
export type NotificationDisplayRecord = NotificationRecord;

/** One page of a list. */
export interface NotificationsPage {
  /** Ids, the newest first. */
  list: number[];
  items: Record<number, NotificationRecord>;
  currentPage: number;
  nbPage: number;
}

export interface NotificationsTabState extends NotificationsPage {
  /** In milliseconds. Null until a page was stored. */
  lastFetchDate: number | null;
  /** Counted of the informations alone. */
  unreadNotificationCount: number;
}

export interface NotificationsState extends Record<NotificationTab, NotificationsTabState> {
  /** Of both lists, since somebody has looked behind the bell. */
  unreadNotificationCount: number;
}
