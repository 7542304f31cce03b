/*
 * Tells the platform what the user has read or seen. Both sagas change the state first and send
 * afterwards, so the screen does not wait for the answer. If sending fails, they report it and put
 * a value back into the state.
 */
import { put, select } from 'typed-redux-saga';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { ACTION_VIEWED } from '@/modules/actionHistory/constants';
import { showFailure } from '@/modules/workflows/failures';
import { askIfLost } from '@/modules/workflows/lostAnswers';
import { offlineSagaGenerator } from '@/modules/workflows/offline';
import { watchEvery, watchLeading } from '@/modules/workflows/watchers';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { toFormData } from '@/utils/formData';
import {
  clearNotificationInformationCounter,
  markReadNotifications,
  storeUnreadNotificationInformationCount,
  updateLastSeenNotificationInformation,
  updateReadNotifications,
} from '../actions';
import { NOTIFCATIONS_TAB_INFORMATIONS } from '../constants';
import { notificationInformationCountSelector } from '../selectors';

/**
 * Also runs for a request that was just answered, since `storeStatus` puts the same action.
 */
function* markReadNotificationsSaga({ payload: { id }, meta }: ReturnType<typeof markReadNotifications>) {
  yield* put(updateReadNotifications(meta.entity, id, true));
  try {
    yield* askIfLost(() => getFromMiddleware(`/notifications/markReadCurrentUser/${id}`));
  } catch (error) {
    reportFailure('A notification could not be marked as read:', error);
    // Takes back the mark set above, so the notification shows as unread again.
    yield* put(updateReadNotifications(meta.entity, id, false));
    showFailure(error);
  }
}

function* updateLastSeenNotificationInformationSaga() {
  // Must be read before the counter is cleared, or there would be only 0 to come back to. With 4
  // unread, the count goes to 0 and returns to 4 if the call fails.
  const seen = yield* select(notificationInformationCountSelector);
  // Clears the count of the `info` list alone; the general one has its own action.
  yield* put(clearNotificationInformationCounter());
  try {
    const form = toFormData({ action: ACTION_VIEWED, target: NOTIFCATIONS_TAB_INFORMATIONS, referer: 'mobile' });
    yield* sendToMiddleware('POST', '/actionhistory', form);
  } catch (error) {
    reportFailure('Error in updateLastDateNotificationSeen', error);
    yield* put(storeUnreadNotificationInformationCount(seen));
  }
}

export const readingSagas = [
  watchEvery(markReadNotifications, offlineSagaGenerator(markReadNotificationsSaga)),
  // A second run beside the first would come back to the count that the first has cleared.
  watchLeading(updateLastSeenNotificationInformation, offlineSagaGenerator(updateLastSeenNotificationInformationSaga)),
];
