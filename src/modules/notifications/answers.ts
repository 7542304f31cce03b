// What the platform tells of notifications. The local platform answers by the same types, so this file imports nothing
// that runs.

/** What has become of a request. With "none" it still waits for an answer. */
export type NotificationAction = 'accepted' | 'validated' | 'refused' | 'declined' | 'resolved' | 'cancelled' | 'none';

export interface NotificationAnswer {
  notificationId: number | string;
  notificationCreated: string;
  /** HTML. */
  notificationData: string;
  notificationViewed?: boolean | number | null;
  imageUrl?: string | null;
  notificationdefinitionId: number;
  /** JSON. */
  notificationExtraData?: string | null;
  actionStatus?: NotificationAction | null;
}

export interface NotificationsAnswer {
  data?: NotificationAnswer[] | null;
  nbPage: number | string;
  currentPage: number | string;
}
