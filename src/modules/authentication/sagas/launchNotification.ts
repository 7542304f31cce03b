import { call, delay, type SagaGenerator, select } from 'typed-redux-saga';
import { withinSession } from '@/modules/middleware/withinSession';
import { followNotification } from '@/modules/push/sharedSagas';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { NotificationsService } from '@/services/NotificationsService';
import type { NotificationData } from '@/services/notifications/types';
import { isUserAuthenticatedSelector } from '../selectors/session';
import { getScreensOnLoginOrDispatch } from './forcedScreens';

/** Milliseconds that the first screen gets before a notification opens another one. */
const SETTLING_TIME = 500;

function* findNotification(): SagaGenerator<NotificationData | undefined> {
  yield* delay(SETTLING_TIME);
  // The notification waits until its user has passed them.
  if ((yield* call(getScreensOnLoginOrDispatch)).length > 0) return undefined;
  let launching: NotificationData | undefined;
  yield* call(NotificationsService.getInitialNotification, (data: NotificationData) => {
    launching = data;
  });
  return launching;
}

/** Opens what the notification is about whose press has launched the app. */
export function* checkInitialNotificationSaga() {
  if (!(yield* select(isUserAuthenticatedSelector))) return;
  try {
    const data = yield* withinSession(findNotification());
    if (data) yield* call(followNotification, data);
  } catch (error) {
    reportFailure('The notification that has launched the app stays closed:', error);
  }
}
