import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { showFailure } from '@/modules/workflows/failures';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { reportFailure } from '@/services/crashReports/reportFailure';
import type { SideBarAnswer, UnreadMessagesAnswer } from './answers';
import { FLAGS } from './constants';
import { formatLeftSideBar } from './formatters/sideBar';
import { formatUnreadMessagesCount } from './formatters/unread';
import { incrementUnreadMessagesCountsCount, storeMenuItems } from './storeActions';

/** How many messages of each talk are still to be read. It fails as its request does. */
export function* countUnreadMessages() {
  const path = '/communities/getTalksUnreadMessagesCount?useCache=false&getTrainingMessage=1';
  const answer = yield* getFromMiddleware<UnreadMessagesAnswer | null>(path);
  yield* put(incrementUnreadMessagesCountsCount(formatUnreadMessagesCount(answer)));
}

/** The same where the former counts will do. */
export function* fetchUnreadMessagesCount() {
  try {
    yield* call(countUnreadMessages);
  } catch (error) {
    reportFailure('The unread messages could not be counted anew:', error);
  }
}

export function* fetchMenu() {
  const answer = yield* getFromMiddleware<SideBarAnswer | null>('/communities/getLeftSideBar?showDirectMessages=1');
  yield* put(storeMenuItems(formatLeftSideBar(answer)));
}

function* refresh(): SagaGenerator<void> {
  try {
    yield* call(fetchMenu);
    yield* call(fetchUnreadMessagesCount);
  } catch (error) {
    reportFailure('The talks could not be listed anew:', error);
    showFailure();
  }
}

/** The side bar and the counts. It tells the user when it fails. */
export function* refreshMenuSaga() {
  yield* call(whileLoading<void>, FLAGS.COMMUNITY_REFRESHING, refresh);
}

export function* refreshAllMenu() {
  if (yield* select(isConnectedSelector)) yield* call(refreshMenuSaga);
}
