import { all, call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { watchLatest } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { FETCH_UNREAD_MESSAGES_COUNT, initCommunity, refreshMenu } from '../actions';
import { FLAGS } from '../constants';
import { COMMUNITY_ROUTES } from '../navigation/constants';
import { currentTalkIdSelector } from '../navigation/selectors';
import { navigateToTalk } from '../navigation/sharedSagas';
import { openBoard } from '../navigation/storeActions';
import {
  defaultTalkSelector,
  hasEntitiesBoardsStoredSelector,
  talkPlaceSelector,
  validTalkSelector,
} from '../placeSelectors';
import { hasAccessToCommunitySelector } from '../selectors';
import { fetchMenu, fetchUnreadMessagesCount, refreshAllMenu, refreshMenuSaga } from '../sharedSagas';
import type { TalkPlace } from '../types';
import { isTalkInView } from '../view';

type Wanted = ReturnType<typeof initCommunity>['payload'];

/** What was asked for, or else the last talk, or else the first one. Neither of the former may be there any more. */
function* chooseTalk({ talkId, boardId, entityId }: Wanted): SagaGenerator<TalkPlace | undefined> {
  if (talkId && boardId && entityId) return yield* select(validTalkSelector, talkId, boardId, entityId);
  const last = (yield* select(currentTalkIdSelector)) ?? 0;
  return (yield* select(talkPlaceSelector, last)) ?? (yield* select(defaultTalkSelector));
}

function* openTalk({ talkId, boardId, entityId }: TalkPlace) {
  // Beneath the talk there is nothing to go back to: the page that opens it is blank by then.
  yield* call(navigateToTalk, talkId, boardId, entityId);
  yield* put(openBoard(boardId, true));
}

/** Whoever has gone elsewhere stays there. The page that opens the community begins again once it is back in view. */
const isOpening = (): boolean =>
  NavigationService.navigationRef.getCurrentRoute()?.name === COMMUNITY_ROUTES.SCREEN_TALK_LOADING;

function* navigateIntoTalk(wanted: Wanted) {
  const talk = yield* chooseTalk(wanted);
  yield* put(storeFlag(FLAGS.COMMUNITY_TALKS_UNAVAILABLE, !talk));
  if (talk && isOpening()) yield* openTalk(talk);
}

/** The menu that was held can lead to a talk that is gone by now, or that the learner was taken out of. */
function* leaveMissingTalk() {
  const talkId = (yield* select(currentTalkIdSelector)) ?? 0;
  if ((yield* select(talkPlaceSelector, talkId)) || !(yield* isTalkInView(talkId))) return;
  const talk = yield* select(defaultTalkSelector);
  if (talk) yield* openTalk(talk);
}

/** A talk can be newer than the side bar that is held. */
function* openFromStored(wanted: Wanted): SagaGenerator<void> {
  yield* delay(100);
  const isKnown = Boolean(yield* chooseTalk(wanted));
  if (isKnown) {
    yield* all([call(navigateIntoTalk, wanted), call(refreshAllMenu)]);
    yield* leaveMissingTalk();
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
