import { NotificationDefinitionId } from '@/modules/notifications/constants';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { LinkingService } from '@/services/linking/LinkingService';
import { parseLink } from '@/services/linking/parseLink';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { isObject } from '@/utils/records';

/** The courses that a reminder is about. */
function readTrainingIds(extraData: string | null | undefined): number[] {
  try {
    const data: unknown = JSON.parse(extraData ?? '');
    return isObject(data) && 'trainingIds' in data && Array.isArray(data.trainingIds) ? data.trainingIds : [];
  } catch {
    return [];
  }
}

/** Follows a link of a notification. Several courses have a page of their own, whatever the link says. */
export function handleNotificationNavigation(
  notificationDefinitionId: number,
  extraData: string | null | undefined,
  href: string,
): void {
  AnalyticsService.logEvent(EventName.NotificationLinkClicked, { href, notificationDefinitionId });
  const isReminder = notificationDefinitionId === NotificationDefinitionId.TrainingReminder;
  const trainingIds = isReminder ? readTrainingIds(extraData) : [];
  if (trainingIds.length > 1) NavigationService.navigate('MyTrainingsReminder', { trainingIds });
  else void LinkingService.openUrl(href);
}

/** Of what a link is about: 42 for "https://a.example/admin/users/42/edit". */
export function handleUrlId(href: string): number | undefined {
  const [, , , id] = parseLink(href)?.pathname.split('/') ?? [];
  return Number(id) || undefined;
}
