import { call, fork, put, race, select, take } from 'typed-redux-saga';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { closeSocketIO, initSocketIO } from '@/modules/authentication/signals';
import { hasEntitiesBoardsStoredSelector, isInMenuSelector } from '@/modules/community/placeSelectors';
import { hasAccessToCommunitySelector } from '@/modules/community/selectors';
import { countUnreadMessages, fetchMenu, fetchUnreadMessagesCount } from '@/modules/community/sharedSagas';
import { incrementUnreadMessagesCount } from '@/modules/community/storeActions';
import { currentEnvSelector } from '@/modules/environment/selectors';
import { userIdSelector } from '@/modules/profile/selectors';
import { describeSender, REPORT_INTERVAL, whileTimeRuns } from '@/modules/tracking/sessionTime';
import { attempt } from '@/modules/workflows/attempt';
import { timer } from '@/modules/workflows/timer';
import { watchLatest } from '@/modules/workflows/watchers';
import { getMandatoryTarvionHeaders } from '@/platform/http';
import { reportFailure } from '@/services/crashReports/reportFailure';
import type { RootState } from '@/store/current';
import { startSessionTimeTrackingWithSocket } from './actions';
import { listenToCompany, RECONNECTED, toAction } from './companyEvents';
import { openSocket } from './openSocket';

function* openCompanySocket(socketIoAuthKey: string) {
  const answer = yield* sendToMiddleware<string>('POST', '/communitysockets/authenticateSocket');
  const { authSignature, companyId }: { authSignature: string; companyId: string } = JSON.parse(answer);
  const headers = yield* call(getMandatoryTarvionHeaders);
  const query = {
    redisResourceKey: 'community:access',
    authSignature,
    userId: String(yield* select(userIdSelector)),
    redisResourceSetName: 'talks',
    socketIoAuthKey,
    ...headers,
  };
  return yield* openSocket({ path: `/company_${companyId}`, query, extraHeaders: headers });
}

/**
 * Somebody has written whose talk the menu does not have: for the first time, or again after a long while. Of a talk that it
 * never has, many may tell: `asked` sees to it that they do not all cause a request.
 */
function* completeMenu(talkId: number, asked: Set<number>) {
  const isComplete = (state: RootState) => !hasEntitiesBoardsStoredSelector(state) || isInMenuSelector(state, talkId);
  if (asked.has(talkId) || (yield* select(isComplete))) return;
  asked.add(talkId);
  const outcome = yield* attempt(fetchMenu());
  if (!outcome || (yield* select(isComplete))) asked.delete(talkId);
}

function* listen() {
  const { SOCKET_IO_AUTH_KEY } = yield* select(currentEnvSelector);
  if (!SOCKET_IO_AUTH_KEY || !(yield* select(hasAccessToCommunitySelector))) return;

  yield* call(countUnreadMessages);
  const events = listenToCompany(yield* openCompanySocket(SOCKET_IO_AUTH_KEY));
  const asked = new Set<number>();
  try {
    for (;;) {
      const event = yield* take(events);
      // What was missed during a break.
      if (event.eventname === RECONNECTED) yield* call(fetchUnreadMessagesCount);
      const action = toAction(event);
      if (action) yield* put(action);
      if (incrementUnreadMessagesCount.match(action)) yield* fork(completeMenu, action.payload.talkId, asked);
    }
  } finally {
    events.close();
  }
}

/** Without the socket the app works, and hears of the others when it asks. */
export function* initSocketConnectionSaga() {
  try {
    yield* race([call(listen), take(closeSocketIO)]);
  } catch (error) {
    reportFailure('The socket of the company did not open:', error);
  }
}

function* reportTime(trainingId: number, stepId: number) {
  const path = `/trainings/getUpdatSessionTimeJwtToken/${trainingId}/${stepId}`;
  const { token } = yield* getFromMiddleware<{ token: string }>(path);
  const sender = { token, ...describeSender() };
  const socket = yield* openSocket({ path: '/updateSessionTime', query: sender });
  const send = (status: string, from: string | null) => socket.send(JSON.stringify({ ...sender, status, from }));
  const ticks = timer(REPORT_INTERVAL);
  try {
    socket.on('connect', () => void send('pageInit', null));
    for (;;) {
      yield* take(ticks);
      // Without a connection the frames would be kept, and arrive all at once.
      if (socket.connected) send('addTime', 'tabActive');
    }
  } finally {
    ticks.close();
    socket.disconnect();
  }
}

export function* startSessionTimeTrackingWithSocketSaga({
  payload: { stepId, trainingId },
}: ReturnType<typeof startSessionTimeTrackingWithSocket>) {
  try {
    yield* whileTimeRuns(stepId, () => reportTime(trainingId, stepId));
  } catch (error) {
    reportFailure('Error in startSessionTimeTrackingWithSocketSaga', error);
  }
}

export const socketSagas = [
  watchLatest(initSocketIO, initSocketConnectionSaga),
  watchLatest(startSessionTimeTrackingWithSocket, startSessionTimeTrackingWithSocketSaga),
];
