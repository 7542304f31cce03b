import { call, delay, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { tokensSelector } from '@/modules/authentication/selectors/session';
import { storeProfile } from '@/modules/profile/actions';
import { userIdSelector } from '@/modules/profile/selectors';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { NotificationsService } from '@/services/NotificationsService';
import type { NotificationData } from '@/services/notifications/types';
import { getErrorMessage } from '@/utils/errors';

const toId = (value: unknown): number => Number.parseInt(String(value), 10);

/** Milliseconds. */
const LONGEST_WAIT = 10_000;

/** Right after a sign-in nobody knows yet who it is, and messages arrive already. */
function* getUserId() {
  if (!(yield* select(userIdSelector))) yield* race([take(storeProfile), delay(LONGEST_WAIT)]);
  return yield* select(userIdSelector);
}

/** Whether the notification is for the user who is signed in, and of a kind that the app knows. */
export function* isForUser({ type, notificationKey, userId: notificationUserId }: NotificationData) {
  const log = (status: string, details?: object) =>
    AnalyticsService.logEvent(EventName.PushNotificationReceived, { status, type, notificationKey, ...details });

  const { accessToken, refreshToken } = yield* select(tokensSelector);
  if (!accessToken || !refreshToken) {
    log('notLoggedIn');
    return false;
  }
  const userId = yield* getUserId();
  // What is no number equals nothing, not even itself.
  if (toId(userId) !== toId(notificationUserId)) {
    log('userMismatch', { userId, notificationUserId });
    return false;
  }
  const isValid = NotificationsService.validNotificationsTypes.includes(notificationKey ?? '');
  log(isValid ? 'valid' : 'invalidType');
  return isValid;
}

/** Opens what a notification is about, if that concerns the user. */
export function* followNotification(data: NotificationData): SagaGenerator<void> {
  if (!(yield* isForUser(data))) return;
  try {
    yield* call(NotificationsService.handleSelectedNotification, data);
  } catch (error) {
    console.warn('Error in handleNotification', getErrorMessage(error));
  }
}
