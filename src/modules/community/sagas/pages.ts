import type { Action } from '@reduxjs/toolkit';
import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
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
import { getMessageFlagKey, getTalkFlagKey, getTalkPinnedMessagesFlagKey, getThreadFlagKey } from '../flagKeys';
import { formatSingleMessage } from '../formatters/messages';
import { PLACES, type Place, requestMessages } from '../pages';
import { fetchUnreadMessagesCount } from '../sharedSagas';
import { storeMessage } from '../storeActions';

/** Milliseconds, so that whoever scrolls on and on does not ask for every page at once. */
const PAUSE_BEFORE_OLDER_PAGE = 800;

interface PlaceFlags {
  loading: FlagName;
  /** There is nothing to show. */
  error: FlagName;
  refreshing: FlagName;
  loadingOlder: FlagName;
  olderError: FlagName;
  /** No older message is left. */
  hasAll: FlagName;
}

const toFlags =
  (getKey: typeof getTalkFlagKey) =>
  (id: number): PlaceFlags => ({
    loading: getKey('FETCH_LOADING', id),
    error: getKey('FETCH_ERROR', id),
    refreshing: getKey('REFRESH_LOADING', id),
    loadingOlder: getKey('LOAD_MORE_LOADING', id),
    olderError: getKey('LOAD_MORE_ERROR', id),
    hasAll: getKey('LOAD_MORE_LOADED', id),
  });

const FLAGS_OF: Record<Place['kind'], (id: number) => PlaceFlags> = {
  talk: toFlags(getTalkFlagKey),
  thread: toFlags(getThreadFlagKey),
  pinned: (id) => ({
    loading: getTalkPinnedMessagesFlagKey('FETCH_PINNED_MESSAGES_LOADING', id),
    error: getTalkPinnedMessagesFlagKey('FETCH_PINNED_MESSAGES_ERROR', id),
    refreshing: getTalkPinnedMessagesFlagKey('REFRESH_PINNED_MESSAGES_LOADING', id),
    loadingOlder: getTalkPinnedMessagesFlagKey('LOAD_MORE_PINNED_MESSAGES_LOADING', id),
    olderError: getTalkPinnedMessagesFlagKey('LOAD_MORE_PINNED_MESSAGES_ERROR', id),
    hasAll: getTalkPinnedMessagesFlagKey('LOAD_MORE_PINNED_MESSAGES_LOADED', id),
  }),
};

const flagsOf = ({ kind, id }: Place): PlaceFlags => FLAGS_OF[kind](id);

/** A newest page replaces what is held. An older one goes before it, as long as it fits there. */
function* loadMessages(
  place: Place,
  isNewest: boolean,
  flags: { loading?: FlagName; error?: FlagName },
): SagaGenerator<PageOutcome> {
  const { listSelector, store } = PLACES[place.kind];
  const { error, olderError, hasAll } = flagsOf(place);
  return yield* loadPage({
    list: `community/${place.kind}/${place.id}`,
    isFirst: isNewest,
    flags,
    filterSelector: () => undefined,
    *request() {
      if (!isNewest) yield* delay(PAUSE_BEFORE_OLDER_PAGE);
      const oldest = isNewest ? undefined : (yield* select(listSelector, place.id))?.[0];
      return { page: yield* requestMessages(place, oldest), oldest };
    },
    *store({ page, oldest }) {
      yield* put(store(place, page, oldest));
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

function* openPlace(place: Place): SagaGenerator<void> {
  const { listSelector, lastFetchDateSelector } = PLACES[place.kind];
  const { error, loading } = flagsOf(place);
  const wasFetched = (yield* select(lastFetchDateSelector, place.id)) !== null;
  if (!(yield* select(isConnectedSelector))) {
    yield* put(storeFlag(error, !wasFetched));
    return;
  }
  // What is held of a talk shows at once.
  const isHeld = place.kind === 'talk' && Boolean((yield* select(listSelector, place.id))?.length);
  const outcome = yield* loadMessages(place, true, { loading: isHeld ? undefined : loading });
  if (outcome !== 'failed') return;
  if (wasFetched) showFailure();
  yield* put(storeFlag(error, true));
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

function* fetchTalkSaga({ payload: { talkId } }: ReturnType<typeof fetchTalk>) {
  // The page is as long as there is to read.
  if (yield* select(isConnectedSelector)) yield* call(fetchUnreadMessagesCount);
  yield* openPlace({ kind: 'talk', id: talkId, talkId });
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
  (work: (place: Place) => SagaGenerator<void>, kind: Place['kind'] = 'talk') =>
  ({ payload: { talkId } }: OfTalk) =>
    work({ kind, id: talkId, talkId });

const inThread =
  (work: (place: Place) => SagaGenerator<void>) =>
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
