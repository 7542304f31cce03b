import { all, call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { watchLatest } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { FETCH_UNREAD_MESSAGES_COUNT, initCommunity, refreshMenu } from '../actions';
import { FLAGS } from '../constants';
import { currentBoardIdSelector, currentEntityIdSelector, currentTalkIdSelector } from '../navigation/selectors';
import { navigateToTalk } from '../navigation/sharedSagas';
import { openBoard } from '../navigation/storeActions';
import { defaultTalkSelector, hasEntitiesBoardsStoredSelector, validTalkSelector } from '../placeSelectors';
import { hasAccessToCommunitySelector } from '../selectors';
import { fetchMenu, fetchUnreadMessagesCount, refreshAllMenu, refreshMenuSaga } from '../sharedSagas';
import type { TalkPlace } from '../types';

type Wanted = ReturnType<typeof initCommunity>['payload'];

/** What was asked for, or else the last talk, or else the first one. One that was asked for may not be there. */
function* chooseTalk({ talkId, boardId, entityId }: Wanted): SagaGenerator<TalkPlace | undefined> {
  if (talkId && boardId && entityId) return yield* select(validTalkSelector, talkId, boardId, entityId);
  const current = {
    talkId: yield* select(currentTalkIdSelector),
    boardId: yield* select(currentBoardIdSelector),
    entityId: yield* select(currentEntityIdSelector),
  };
  if (current.talkId && current.boardId && current.entityId) return current as TalkPlace;
  return yield* select(defaultTalkSelector);
}

function* navigateIntoTalk(wanted: Wanted) {
  const talk = yield* chooseTalk(wanted);
  if (talk) {
    // Beneath the talk there is nothing to go back to: the page that opens it is blank by then.
    yield* call(navigateToTalk, talk.talkId, talk.boardId, talk.entityId);
    yield* put(openBoard(talk.boardId, true));
  }
  yield* put(storeFlag(FLAGS.COMMUNITY_TALKS_UNAVAILABLE, !talk));
}

/** A talk can be newer than the side bar that is held. */
function* openFromStored(wanted: Wanted): SagaGenerator<void> {
  yield* delay(100);
  const isKnown = Boolean(yield* chooseTalk(wanted));
  if (isKnown) {
    yield* all([call(navigateIntoTalk, wanted), call(refreshAllMenu)]);
  } else {
    yield* call(refreshAllMenu);
    yield* call(navigateIntoTalk, wanted);
  }
  yield* put(storeFlag(FLAGS.COMMUNITY_ERROR, false));
}

function* openAnew(wanted: Wanted): SagaGenerator<void> {
  try {
    if (!(yield* select(isConnectedSelector))) throw new Error('No talks without a network');
    yield* call(fetchMenu);
    yield* call(navigateIntoTalk, wanted);
    yield* put(storeFlag(FLAGS.COMMUNITY_ERROR, false));
  } catch (error) {
    reportFailure('The community could not be opened:', error);
    yield* put(storeFlag(FLAGS.COMMUNITY_ERROR, true));
  }
}

function* initCommunitySaga({ payload }: ReturnType<typeof initCommunity>) {
  const hasAccess = yield* select(hasAccessToCommunitySelector);
  yield* put(storeFlag(FLAGS.COMMUNITY_HAS_ACCESS, hasAccess));
  if (!hasAccess) {
    yield* put(storeFlag(FLAGS.COMMUNITY_ERROR, false));
    return;
  }
  const isStored = yield* select(hasEntitiesBoardsStoredSelector);
  const loading = isStored ? FLAGS.COMMUNITY_LOAD_CACHE_LOADING : FLAGS.COMMUNITY_LOADING;
  yield* call(whileLoading<void>, loading, () => (isStored ? openFromStored : openAnew)(payload));
}

export const startSagas = [
  watchLatest(initCommunity, initCommunitySaga),
  watchLatest(refreshMenu, refreshMenuSaga),
  watchLatest(FETCH_UNREAD_MESSAGES_COUNT, fetchUnreadMessagesCount),
];
