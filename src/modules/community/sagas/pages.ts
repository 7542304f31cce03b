import type { Action } from '@reduxjs/toolkit';
import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, FEEDBACK_TARGETS, MODEL_FEEDBACK } from '@/modules/actionHistory/constants';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import type { FlagName } from '@/modules/flags/types';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { loadPage, type PageOutcome } from '@/modules/workflows/loadPage';
import { watchEvery } from '@/modules/workflows/watchers';
import {
  fetchMessage,
  fetchPinnedMessages,
  fetchTalk,
  fetchThread,
  loadMorePinnedMessages,
  loadOlderMessages,
  loadOlderThreadMessages,
  refreshPinnedMessages,
  refreshTalk,
  refreshThread,
} from '../actions';
import type { SingleMessageAnswer } from '../answers';
import { NB_MESSAGES_PER_FETCH } from '../constants';
import { getMessageFlagKey, PLACE_FLAGS, type PlaceFlags } from '../flagKeys';
import { formatSingleMessage } from '../formatters/messages';
import { getTalkCachedGenerator } from '../messageSelectors';
import { PLACES, type Place, requestPage, toList } from '../pages';
import { unreadMessagesCountGenerator } from '../placeSelectors';
import { fetchUnreadMessagesCount } from '../sharedSagas';
import { forgetOlderMessages, markUnreadMessages, storeMessage } from '../storeActions';

/** Milliseconds, so that whoever scrolls on and on does not ask for every page at once. */
const PAUSE_BEFORE_OLDER_PAGE = 800;

const flagsOf = ({ kind, id }: Place): PlaceFlags => PLACE_FLAGS[kind](id);

function* loadMessages(
  place: Place,
  isNewest: boolean,
  flags: { loading?: FlagName; error?: FlagName },
  prepare?: () => SagaGenerator<void>,
): SagaGenerator<PageOutcome> {
  const { error, olderError, hasAll } = flagsOf(place);
  return yield* loadPage({
    list: toList(place),
    isFirst: isNewest,
    flags,
    filterSelector: () => undefined,
    *request() {
      if (!isNewest) yield* delay(PAUSE_BEFORE_OLDER_PAGE);
      if (prepare) yield* prepare();
      const held = yield* select(PLACES[place.kind].listSelector, place.id);
      return yield* requestPage(place, isNewest ? undefined : held?.[0]);
    },
    *store({ page, since }) {
      yield* put(PLACES[place.kind].store(place, page, since));
      if (!isNewest) {
        if (page.list.length === 0) yield* put(storeFlag(hasAll, true));
        return;
      }
      yield* put(storeFlag(error, false));
      yield* put(storeFlag(olderError, false));
      // Few messages are pinned: a short page says that these are all.
      yield* put(storeFlag(hasAll, place.kind === 'pinned' && page.list.length < NB_MESSAGES_PER_FETCH));
    },
  });
}

/** The result tells whether its newest page has come. */
function* openPlace(place: Place, prepare?: () => SagaGenerator<void>): SagaGenerator<boolean> {
  const { listSelector, lastFetchDateSelector } = PLACES[place.kind];
  const { error, hasAll, loading } = flagsOf(place);
  const wasFetched = (yield* select(lastFetchDateSelector, place.id)) !== null;
  if (!(yield* select(isConnectedSelector))) {
    yield* put(storeFlag(error, !wasFetched));
    return false;
  }
  yield* put(forgetOlderMessages(place.kind, place.id));
  yield* put(storeFlag(hasAll, false));
  // What is held of a talk shows at once.
  const isHeld = place.kind === 'talk' && Boolean((yield* select(listSelector, place.id))?.length);
  const outcome = yield* loadMessages(place, true, { loading: isHeld ? undefined : loading }, prepare);
  if (outcome !== 'failed') return outcome === 'stored';
  if (wasFetched) showFailure();
  yield* put(storeFlag(error, true));
  return false;
}

/** The messages of a talk are asked for whatever the device says, so that whoever pulls hears why nothing comes. */
function* canAsk({ kind }: Place) {
  return kind === 'talk' || (yield* select(isConnectedSelector));
}

function* refreshPlace(place: Place): SagaGenerator<void> {
  if (!(yield* canAsk(place))) return;
  const outcome = yield* loadMessages(place, true, { loading: flagsOf(place).refreshing });
  if (outcome === 'failed') showFailure();
}

function* loadOlder(place: Place): SagaGenerator<void> {
  if (!(yield* canAsk(place))) return;
  const { loadingOlder, olderError } = flagsOf(place);
  yield* loadMessages(place, false, { loading: loadingOlder, error: olderError });
}

const { TARGET_LEARNER_COMMUNITY, TARGET_FEEDBACK_COMMUNITY } = FEEDBACK_TARGETS;

/** Whoever has opened some talks for the first time is asked for an opinion. */
const COUNT_NEW_TALK = updateActionsHistory(
  TARGET_LEARNER_COMMUNITY,
  ACTION_VIEWED,
  MODEL_FEEDBACK,
  TARGET_FEEDBACK_COMMUNITY,
);

function* fetchTalkSaga({ payload: { talkId } }: ReturnType<typeof fetchTalk>) {
  yield* put(markUnreadMessages(talkId, 0));
  const isKnown = yield* select(getTalkCachedGenerator(talkId));
  let unread = 0;
  const isFetched = yield* openPlace({ kind: 'talk', id: talkId, talkId }, function* count() {
    // The page is as long as there is to read.
    yield* call(fetchUnreadMessagesCount);
    unread = yield* select(unreadMessagesCountGenerator(talkId));
  });
  if (isFetched && !isKnown) yield* put(COUNT_NEW_TALK);
  if (!isFetched || unread === 0) return;
  yield* put(markUnreadMessages(talkId, unread));
  // The platform takes the page as read.
  yield* call(fetchUnreadMessagesCount);
}

const fetchMessageSaga = ({ payload: { messageId } }: ReturnType<typeof fetchMessage>) =>
  withLoading(
    { loading: getMessageFlagKey('FETCH_LOADING', messageId), error: getMessageFlagKey('FETCH_ERROR', messageId) },
    function* load() {
      const path = `/communities/getMessage?messageId=${messageId}`;
      yield* put(storeMessage(messageId, formatSingleMessage(yield* getFromMiddleware<SingleMessageAnswer>(path))));
    },
  )();

type OfTalk = Action & Pick<ReturnType<typeof fetchTalk>, 'payload'>;
type OfThread = Action & Pick<ReturnType<typeof fetchThread>, 'payload'>;

const inTalk =
  (work: (place: Place) => SagaGenerator<unknown>, kind: Place['kind'] = 'talk') =>
  ({ payload: { talkId } }: OfTalk) =>
    work({ kind, id: talkId, talkId });

const inThread =
  (work: (place: Place) => SagaGenerator<unknown>) =>
  ({ payload: { threadId, talkId } }: OfThread) =>
    work({ kind: 'thread', id: threadId, talkId });

// `loadPage` sees to it that of each place the latest first page counts, and one older page comes at a time.
export const pagesSagas = [
  watchEvery(fetchTalk, fetchTalkSaga),
  watchEvery(refreshTalk, inTalk(refreshPlace)),
  watchEvery(loadOlderMessages, inTalk(loadOlder)),
  watchEvery(fetchThread, inThread(openPlace)),
  watchEvery(refreshThread, inThread(refreshPlace)),
  watchEvery(loadOlderThreadMessages, inThread(loadOlder)),
  watchEvery(fetchPinnedMessages, inTalk(openPlace, 'pinned')),
  watchEvery(refreshPinnedMessages, inTalk(refreshPlace, 'pinned')),
  watchEvery(loadMorePinnedMessages, inTalk(loadOlder, 'pinned')),
  watchEvery(fetchMessage, fetchMessageSaga),
];
