import { call, delay, put, race, type SagaGenerator, select } from 'typed-redux-saga';
import { getSetting } from '@/config/buildSettings';
import { apiCall } from '@/modules/apiCall';
import { dispatchLogin } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { withinSession } from '@/modules/middleware/withinSession';
import { inTurn } from '@/modules/workflows/inTurn';
import { watchEvery } from '@/modules/workflows/watchers';
import { notifications } from '@/platform/notifications';
import { NotificationsService } from '@/services/NotificationsService';
import { getErrorMessage } from '@/utils/errors';
import { disablePushToken, sendPushToken, storePushToken } from '../actions';
import { PushEndpoints } from '../constants';
import { pushTokenSelector } from '../selectors';

/** All tabs have one token. */
const TURN = 'push/token';

/** Milliseconds. Some push services never answer, and somebody may log out in another tab meanwhile. */
const LONGEST_TURN = 5000;

function* getToken(): SagaGenerator<string | null> {
  const token = yield* inTurn(TURN, function* ask() {
    const asked = NotificationsService.getPushToken();
    yield* race([call(() => asked), delay(LONGEST_TURN)]);
    return asked;
  });
  return yield* call(() => token);
}

function* sendPushTokenSaga() {
  const deviceToken = yield* withinSession(getToken());
  if (!deviceToken || !(yield* select(isConnectedSelector))) return;
  yield* put(storePushToken(deviceToken));
  const body = {
    appVersion: getSetting('displayVersion'),
    deviceToken,
    deviceOs: notifications.system,
    packageId: getSetting('bundle'),
  };
  try {
    yield* call(apiCall, { endpoint: PushEndpoints.SaveDeviceToken, method: 'POST', body });
  } catch (error) {
    console.warn('Error in sendPushToken', getErrorMessage(error));
  }
}

/** The session ends right after this has begun, and must not take it along. */
function* disablePushTokenSaga() {
  const token = yield* select(pushTokenSelector);
  if (token) yield* inTurn(TURN, () => call(NotificationsService.deletePushToken, token));
}

/** What could not be deleted without a network. */
function* deleteLeftTokenSaga() {
  if (yield* select(isConnectedSelector)) yield* inTurn(TURN, () => call(NotificationsService.deleteLeftPushToken));
}

/** A session can end before the code of the signed-in pages is there. */
export const pushTokenSagas = getSetting('enableRemoteNotifications')
  ? [
      watchEvery(sendPushToken, sendPushTokenSaga),
      watchEvery(disablePushToken, disablePushTokenSaga),
      watchEvery([dispatchLogin.type, storeConnectionState.type], deleteLeftTokenSaga),
    ]
  : [];
