import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import type { NotificationData } from '@/services/notifications/types';
import { getStore } from '@/store/current';
import { leavePage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { getOwn } from '@/utils/records';
import { KINDS, type Kind } from './kinds';

function complain(complaint = '', isReported = false): void {
  console.warn(complaint);
  if (isReported) CrashReportService.captureMessage(complaint);
}

function follow(data: NotificationData): void {
  const kind = getOwn<Record<string, Kind>, string>(KINDS, data.notificationKey ?? '');
  if (!kind) return;
  const { needs = [], complaint, isReported, open, findWay } = kind;
  if (needs.some((field) => !data[field])) {
    complain(complaint, isReported);
    return;
  }
  const fields = { ...data, key: `screen-${Date.now()}` };
  const way = open ? () => open(fields) : findWay?.(fields);
  const isGoal = (page: { key?: string }) => page.key === fields.key;
  if (typeof way === 'function') leavePage(() => NavigationService.visit({ isGoal }, way));
  else if (way) getStore()?.dispatch(way);
}

/** Leads from a notification to what it is about. It fails where the notification cannot be read. */
export function openNotification(data: NotificationData): void {
  follow(data);
  const { type, notificationKey } = data;
  AnalyticsService.logEvent(EventName.PushNotificationOpened, { type, notificationKey });
}
