import { isAnyOf } from '@reduxjs/toolkit';
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { showFailure } from '@/modules/workflows/failures';
import { noteMeanwhile } from '@/modules/workflows/noteMeanwhile';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { fetchUnreadMessagesCount as fetchCountsAnew } from './actions';
import type { SideBarAnswer, UnreadMessagesAnswer } from './answers';
import { FLAGS } from './constants';
import { formatLeftSideBar } from './formatters/sideBar';
import { formatUnreadMessagesCount } from './formatters/unread';
import { unreadMessagesCountSelector } from './selectors';
import {
  decrementUnreadMessagesCount,
  incrementUnreadMessagesCount,
  incrementUnreadMessagesCountsCount,
  storeMenuItems,
} from './storeActions';

/**
 * How many messages of each talk are still to be read. It fails as its request does. What is told while the answer is on its
 * way may be missing from it: those talks keep their count, and are counted once more behind whoever waits for this.
 */
export function* countUnreadMessages(): SagaGenerator<void> {
  const path = '/communities/getTalksUnreadMessagesCount?useCache=false&getTrainingMessage=1';
  const { answer, news } = yield* noteMeanwhile(
    getFromMiddleware<UnreadMessagesAnswer | null>(path),
    isAnyOf(incrementUnreadMessagesCount, decrementUnreadMessagesCount),
  );
  const counts = formatUnreadMessagesCount(answer);
  const held = yield* select(unreadMessagesCountSelector);
  for (const { payload } of news) counts[payload.talkId] = held[payload.talkId] ?? 0;
  yield* put(incrementUnreadMessagesCountsCount(counts));
  if (news.length > 0) yield* put(fetchCountsAnew());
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
