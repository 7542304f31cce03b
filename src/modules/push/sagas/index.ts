import { call, put, select } from 'typed-redux-saga';
import { getSetting } from '@/config/buildSettings';
import { primaryColorSelector } from '@/modules/customization/selectors';
import { incrementNotificationCounter } from '@/modules/notifications/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { NotificationsService } from '@/services/NotificationsService';
import { filterNotification, handleNotification } from '../actions';
import { followNotification, isForUser } from '../sharedSagas';

function* handleNotificationSaga({ payload }: ReturnType<typeof handleNotification>) {
  yield* call(followNotification, payload.data);
}

function* filterNotificationSaga({ payload: { title, body, data } }: ReturnType<typeof filterNotification>) {
  if (!(yield* isForUser(data))) return;
  yield* put(incrementNotificationCounter());
  void NotificationsService.incrementBadgeIconApp();
  const color = yield* select(primaryColorSelector);
  yield* call(NotificationsService.createAndDisplayNotification, title, body, data, undefined, color);
}

export const pushSagas = getSetting('enableRemoteNotifications')
  ? [watchEvery(handleNotification, handleNotificationSaga), watchEvery(filterNotification, filterNotificationSaga)]
  : [];
