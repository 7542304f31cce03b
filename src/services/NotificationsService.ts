import { notifications } from '@/platform/notifications';
import { getErrorMessage } from '@/utils/errors';
import { entriesOf, isObject } from '@/utils/records';
import { CrashReportService } from './crashReports/CrashReportService';

/** What a press on a notification needs to know. Notifications of the platform have the same fields, all texts. */
export interface NotificationData {
  /** Its kind, which tells what a press opens. */
  notificationKey?: string;
  userId?: number | string | null;
  [field: string]: unknown;
}

const formatFields = (record: object): object =>
  Object.fromEntries(entriesOf(record).map(([name, value]) => [name, toText(value)]));

function toText(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(toText);
  if (isObject(value)) return formatFields(value);
  return value === null || value === undefined ? value : String(value);
}

const formatData = ({ userId, ...data }: NotificationData): object => ({
  ...formatFields(data),
  ...(userId !== undefined && { userId: String(userId) }),
});

export const NotificationsService = {
  /** Never fails. One with the id of another takes its place; without an id it stands beside all others. */
  async createAndDisplayNotification(
    title: string,
    body: string,
    data: NotificationData = {},
    id?: string,
    color?: string,
  ): Promise<void> {
    const notificationId = id || Date.now().toString(16);
    try {
      await notifications.show({ id: notificationId, title, body, data: formatData(data), color });
    } catch (error) {
      const details = { title, body, data, notificationId, primaryColor: color };
      console.warn('Something went wrong when creating notification', details, getErrorMessage(error));
      CrashReportService.captureException(error);
    }
  },
};
