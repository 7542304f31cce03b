import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import type { FlagName } from '@/modules/flags/types';
import { userIdSelector } from '@/modules/profile/selectors';
import { showFailure } from '@/modules/workflows/failures';
import { loadPage } from '@/modules/workflows/loadPage';
import { askIfLost } from '@/modules/workflows/lostAnswers';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { toFormData } from '@/utils/formData';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  createTalk,
  fetchMembersList,
  fetchUsersList,
  loadMoreUsers,
  messageUser,
  refreshUsers,
  searchUser,
  startConversation,
} from '../actions';
import type { MembersAnswer, UsersAnswer } from '../answers';
import { ENTITY_TYPES, FLAGS, NB_MESSAGES_PER_FETCH } from '../constants';
import { getTalkIdsOfDirectMessages, getTheLastTalkIdCreated } from '../directTalks';
import { getCreateTalkFlagKey, getMessageFlagKey, getTalkFlagKey } from '../flagKeys';
import { formatMembersList, formatUsers } from '../formatters/people';
import { storedMessageSelector } from '../messageSelectors';
import { onTalkPress } from '../navigation/actions';
import { currentTalkIdSelector } from '../navigation/selectors';
import { navigateToTalk } from '../navigation/sharedSagas';
import { buildUsersQueryParams } from '../people';
import { membersListLastFetchDateSelector } from '../peopleSelectors';
import {
  boardsSelector,
  entitiesSelector,
  memberTalkSelector,
  talkPlaceSelector,
  talksSelector,
} from '../placeSelectors';
import { fetchMenu } from '../sharedSagas';
import { storeMembersList, storeUsersList } from '../storeActions';
import type { ReceivedId } from '../types';

/** Milliseconds, so that whoever scrolls on and on does not ask for every page at once. */
const PAUSE_BEFORE_NEXT_PAGE = 400;

function* fetchMembersListSaga({ payload: { talkId } }: ReturnType<typeof fetchMembersList>) {
  const error = getTalkFlagKey('MEMBERS_ERROR', talkId);
  yield* call(whileLoading<void>, getTalkFlagKey('MEMBERS_LOADING', talkId), function* load() {
    if (!(yield* select(isConnectedSelector))) {
      yield* put(storeFlag(error, (yield* select(membersListLastFetchDateSelector, talkId)) === null));
      return;
    }
    try {
      const path = `/communities/getTalkMembersList?talkId=${talkId}`;
      const answer = yield* getFromMiddleware<MembersAnswer | null>(path);
      yield* put(storeMembersList(talkId, formatMembersList(answer)));
      yield* put(storeFlag(error, false));
    } catch (failure) {
      reportFailure('The members of a talk could not be loaded:', failure);
      yield* put(storeFlag(error, true));
    }
  });
}

interface UsersPage {
  search?: string;
  /** Where a further page begins. */
  lastShownId?: ReceivedId | null;
  flags: { loading?: FlagName; error?: FlagName };
}

/** A first page ends a further one that is on its way, which would join the wrong list. */
const loadUsers = ({ search, lastShownId, flags }: UsersPage) =>
  loadPage({
    list: 'community/users',
    isFirst: !lastShownId,
    flags,
    filterSelector: () => undefined,
    *request() {
      if (lastShownId) yield* delay(PAUSE_BEFORE_NEXT_PAGE);
      const query = `limit=${NB_MESSAGES_PER_FETCH}${buildUsersQueryParams({ search, lastShownId })}`;
      const path = `/communities/getUsersAvailableToOpenDirectMessage?${query}`;
      return formatUsers(yield* getFromMiddleware<UsersAnswer | null>(path));
    },
    *store({ list, lastShownUser }) {
      yield* put(storeUsersList(list, lastShownUser, Boolean(lastShownId)));
      yield* put(storeFlag(FLAGS.USERS_SEARCH_LOADED, search ?? ''));
      yield* put(storeFlag(FLAGS.USERS_HAS_LOADED_ALL, lastShownUser === null));
      yield* put(storeFlag(FLAGS.USERS_LOADING_MORE_ERROR, false));
    },
  });

function* fetchUsersListSaga() {
  if (!(yield* select(isConnectedSelector))) return;
  yield* loadUsers({ flags: { loading: FLAGS.USERS_LOADING, error: FLAGS.USERS_ERROR } });
}

function* searchUsersSaga({ payload: { search } }: ReturnType<typeof searchUser>) {
  if ((yield* loadUsers({ search, flags: { loading: FLAGS.USERS_SEARCH_LOADING } })) === 'failed') showFailure();
}

function* refreshUsersSaga({ payload: { search } }: ReturnType<typeof refreshUsers>) {
  if ((yield* loadUsers({ search, flags: { loading: FLAGS.USERS_REFRESHING } })) === 'failed') showFailure();
}

function* loadMoreUsersSaga({ payload: { search, lastShownUser } }: ReturnType<typeof loadMoreUsers>) {
  if (!lastShownUser) return;
  const flags = { loading: FLAGS.USERS_IS_LOADING_MORE, error: FLAGS.USERS_LOADING_MORE_ERROR };
  yield* loadUsers({ search, lastShownId: lastShownUser, flags });
}

// Talks between two people.

const { DIRECT_CONVERSATION_ENTITY_ID } = ENTITY_TYPES;

/** Begins a direct talk, or finds the one that the platform knows of. `talkId` is one that the user is in. */
function* requestDirectTalk(userId: ReceivedId, talkId: number | null | undefined) {
  const userIdsImploded = [yield* select(userIdSelector), userId].join();
  const form = toFormData({ talkId, userIdsImploded });
  const answer = yield* askIfLost(() =>
    sendToMiddleware<{ talkId: ReceivedId }>('POST', '/communities/createDirectMessageTalk', form),
  );
  return Number(answer.talkId);
}

/** The user's newest direct talk, or else the one that is open. */
function* findReferenceTalk() {
  const talkIds = getTalkIdsOfDirectMessages(yield* select(entitiesSelector), yield* select(boardsSelector));
  const { items } = yield* select(talksSelector);
  return getTheLastTalkIdCreated(talkIds, items) ?? (yield* select(currentTalkIdSelector));
}

/** The press looks up where the talk stands, once the side bar has come. */
const pressTalk = (talkId: number, boardId: number, isNew: boolean) =>
  put(onTalkPress(talkId, boardId, DIRECT_CONVERSATION_ENTITY_ID, true, isNew));

/** While the flag is up, a second press does nothing. */
function* openDirectTalk(userId: ReceivedId, flag: FlagName, onOpen?: () => void): SagaGenerator<void> {
  const known = yield* select(memberTalkSelector, userId);
  if (known) {
    onOpen?.();
    yield* pressTalk(known.talkId, known.boardId, false);
    return;
  }
  if (yield* select(flagSelector, flag)) return;
  if (!(yield* select(isConnectedSelector))) {
    showFailure();
    return;
  }
  const isStillThere = NavigationService.rememberPlace();
  yield* call(whileLoading<void>, flag, function* begin() {
    try {
      const talkId = yield* requestDirectTalk(userId, yield* findReferenceTalk());
      if (isStillThere()) yield* pressTalk(talkId, 0, true);
      onOpen?.();
    } catch (error) {
      reportFailure('A direct talk could not be opened:', error);
      showFailure(error);
    }
  });
}

const createTalkSaga = ({ payload: { userId } }: ReturnType<typeof createTalk>) =>
  openDirectTalk(userId, getCreateTalkFlagKey(userId));

function* messageUserSaga({ payload: { messageId, onSuccess } }: ReturnType<typeof messageUser>) {
  const author = (yield* select(storedMessageSelector, messageId))?.iduser;
  if (author) yield* openDirectTalk(author, getMessageFlagKey('DELETE_LOADING', messageId), onSuccess);
}

/** Looks again after the side bar was fetched. Then the platform says which talk it is: the menu lists only the newest. */
function* findMemberTalk(userId: number, talkId: number) {
  const held = yield* select(memberTalkSelector, userId);
  if (held) return held;
  yield* call(fetchMenu);
  const listed = yield* select(memberTalkSelector, userId);
  if (listed) return listed;
  const directTalkId = yield* requestDirectTalk(userId, talkId);
  yield* call(fetchMenu);
  return yield* select(talkPlaceSelector, directTalkId);
}

function* startConversationSaga({ payload: { userId, talkId } }: ReturnType<typeof startConversation>) {
  if (yield* select(flagSelector, FLAGS.COMMUNITY_DM_LOADING)) return;
  const isStillThere = NavigationService.rememberPlace();
  yield* call(whileLoading<void>, FLAGS.COMMUNITY_DM_LOADING, function* start() {
    try {
      const talk = yield* findMemberTalk(userId, talkId);
      if (!isStillThere()) return;
      // The list of members makes way for the talk, or for the page that it was opened from.
      NavigationService.goBack();
      if (talk) yield* call(navigateToTalk, talk.talkId, talk.boardId, talk.entityId);
      else showFailure();
    } catch (error) {
      reportFailure('A direct talk with a member could not be opened:', error);
      showFailure(error);
    }
  });
}

export const peopleSagas = [
  watchLatest(fetchMembersList, fetchMembersListSaga),
  watchEvery(fetchUsersList, fetchUsersListSaga),
  watchEvery(searchUser, searchUsersSaga),
  watchEvery(refreshUsers, refreshUsersSaga),
  watchEvery(loadMoreUsers, loadMoreUsersSaga),
  watchEvery(createTalk, createTalkSaga),
  watchEvery(messageUser, messageUserSaga),
  watchEvery(startConversation, startConversationSaga),
];
