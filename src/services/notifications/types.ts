/** What a press on a notification needs to know. Notifications of the platform have the same fields, all texts. */
export interface NotificationData {
  /** Its kind, which tells what a press opens. */
  notificationKey?: string;
  userId?: number | string | null;
  [field: string]: unknown;
}
