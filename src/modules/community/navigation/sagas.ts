import { call, delay, put, select } from 'typed-redux-saga';
import { FLAGS } from '@/modules/deepLinks/constants';
import { storeFlag } from '@/modules/flags/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { catchUpTalk, fetchTalk } from '../actions';
import { ENTITY_TYPES } from '../constants';
import { getBoardIdOfDirectMessages } from '../directTalks';
import { boardSelector, entitiesSelector, talkPlaceSelector } from '../placeSelectors';
import { refreshMenuSaga } from '../sharedSagas';
import type { TalkPlace } from '../types';
import {
  onBoardPress,
  onEntityPress,
  onTalkBackPress,
  onTalkPress,
  redirectUserToDM,
  redirectUserToTalk,
} from './actions';
import { currentTalkIdSelector, isSearchModeSelector } from './selectors';
import { navigateToTalk, showTalk, waitForPageInView } from './sharedSagas';
import {
  openBoard,
  storeCurrentTalk,
  toggleBoard,
  toggleEntityVisibility,
  toggleSearchBoard,
  toggleSearchEntityVisibility,
} from './storeActions';

/** Milliseconds that the app takes to settle when a notification or a link has opened it. */
const PAUSE_BEFORE_REDIRECT = 600;

function* onEntityPressSaga({ payload: { entityId } }: ReturnType<typeof onEntityPress>) {
  const toggle = (yield* select(isSearchModeSelector)) ? toggleSearchEntityVisibility : toggleEntityVisibility;
  yield* put(toggle(entityId));
}

/** A board with one talk leads there at once. */
function* onBoardPressSaga({ payload: { boardId, entityId } }: ReturnType<typeof onBoardPress>) {
  const isSearch = yield* select(isSearchModeSelector);
  const [talkId, ...others] = (yield* select(boardSelector, boardId))?.talks ?? [];
  if (talkId !== undefined && others.length === 0) {
    if (talkId === (yield* select(currentTalkIdSelector))) NavigationService.closeDrawer();
    else yield* call(navigateToTalk, talkId, boardId, entityId);
  }
  yield* put(isSearch ? toggleSearchBoard(boardId) : toggleBoard(boardId));
}

interface Redirection extends TalkPlace {
  /** The talk opens anew also when it is the current one. */
  isAnew: boolean;
  origin?: string;
  /** Its thread opens above the talk. */
  messageId?: number;
}

/** Leads to a talk that the menu may not have yet. Where it stands there counts more than what was said. */
function* redirect({ isAnew, origin, messageId, ...said }: Redirection) {
  const isStillThere = NavigationService.rememberPlace();
  const current = yield* select(currentTalkIdSelector);
  yield* call(refreshMenuSaga);
  if (!isStillThere()) {
    if (origin === 'deepLink') yield* put(storeFlag(FLAGS.DEEP_LINK_LOADING, false));
    return;
  }
  const { talkId, boardId, entityId } = (yield* select(talkPlaceSelector, said.talkId)) ?? said;
  if (talkId !== current || isAnew) {
    yield* call(navigateToTalk, talkId, boardId, entityId, { origin, messageId });
    return;
  }
  yield* waitForPageInView();
  yield* call(showTalk, { talkId, boardId, entityId }, messageId);
  yield* put(catchUpTalk(talkId));
}

function* onTalkPressSaga({ payload }: ReturnType<typeof onTalkPress>) {
  const { isGoBack, shouldRefreshMenu, origin, ...place } = payload;
  if (shouldRefreshMenu) {
    yield* redirect({ ...place, isAnew: isGoBack, origin });
    return;
  }
  const isCurrent = place.talkId === (yield* select(currentTalkIdSelector));
  if (isCurrent && !isGoBack) NavigationService.closeDrawer();
  else yield* call(navigateToTalk, place.talkId, place.boardId, place.entityId, { origin });
}

function* onTalkBackPressSaga({ payload: place }: ReturnType<typeof onTalkBackPress>) {
  const { talkId, boardId, entityId } = place;
  yield* call(showTalk, place);
  yield* put(storeCurrentTalk(talkId, boardId, entityId));
  yield* put(openBoard(boardId, true));
  // Nobody has listened to it meanwhile.
  yield* put(fetchTalk(talkId));
}

function* redirectUserToDMSaga({ payload: { talkId, origin } }: ReturnType<typeof redirectUserToDM>) {
  const boardId = getBoardIdOfDirectMessages(yield* select(entitiesSelector)) ?? 0;
  const entityId = ENTITY_TYPES.DIRECT_CONVERSATION_ENTITY_ID;
  yield* delay(PAUSE_BEFORE_REDIRECT);
  yield* redirect({ talkId: Number(talkId), boardId, entityId, isAnew: true, origin });
}

function* redirectUserToTalkSaga({ payload }: ReturnType<typeof redirectUserToTalk>) {
  const { talkId, boardId, entityId, answeredMessageId } = payload;
  yield* delay(PAUSE_BEFORE_REDIRECT);
  yield* redirect({
    talkId: Number(talkId),
    boardId: Number(boardId),
    entityId: Number(entityId),
    isAnew: false,
    messageId: answeredMessageId ? Number(answeredMessageId) : undefined,
  });
}

export const communityNavigationSagas = [
  watchEvery(onEntityPress, onEntityPressSaga),
  watchEvery(onBoardPress, onBoardPressSaga),
  watchEvery(onTalkPress, onTalkPressSaga),
  watchEvery(onTalkBackPress, onTalkBackPressSaga),
  watchEvery(redirectUserToDM, redirectUserToDMSaga),
  watchEvery(redirectUserToTalk, redirectUserToTalkSaga),
];
