/*
 * Fetches one page of a tab and returns it formatted, without storing it, so that callers may also
 * just look something up in it.
 */
import type { SagaGenerator } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { Helpers } from '@/utils/Helpers';
import type { NotificationsAnswer } from '../answers';
import { NB_NOTIFICATIONS_PER_FETCH } from '../constants';
import { formatNotifications } from '../formatters';
import type { NotificationsPage, NotificationTab } from '../types';

/** Without a number the first one. */
export function* fetchPage(tab: NotificationTab, page?: number): SagaGenerator<NotificationsPage> {
  const query = Helpers.objectToQueryString({ size: NB_NOTIFICATIONS_PER_FETCH, type: tab, page });
  const path = `/notifications/getAllUserNotificationsForMobile?${query}`;
  // The platform may answer null, which goes to `formatNotifications` like any other answer.
  return formatNotifications(yield* getFromMiddleware<NotificationsAnswer | null>(path));
}
