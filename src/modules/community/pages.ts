import type { UnknownAction } from '@reduxjs/toolkit';
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import type { RootState } from '@/store/current';
import { Helpers } from '@/utils/Helpers';
import type { MessagesAnswer } from './answers';
import { NB_MESSAGES_PER_FETCH } from './constants';
import { formatMessages, type MessagesPage } from './formatters/messages';
import {
  pinnedLastFetchDateSelector,
  pinnedSelector,
  storedMessageSelector,
  talkLastFetchDateSelector,
  threadLastFetchDateSelector,
  threadSelector,
} from './messageSelectors';
import { talkSelector, unreadMessagesCountGenerator } from './placeSelectors';
import { storeMessages, storePinnedMessages, storeThreads } from './storeActions';

/** Where messages stand: in a talk, below one of its messages, or among those that are pinned there. */
export interface Place {
  kind: 'talk' | 'thread' | 'pinned';
  /** Of the talk, or of the message that the thread belongs to. */
  id: number;
  talkId: number;
}

interface PlaceKind {
  /** What the request says beside the rest, in this order. */
  toParams: (place: Place) => object;
  /** The oldest first. */
  listSelector: (state: RootState, id: number) => number[] | undefined;
  lastFetchDateSelector: (state: RootState, id: number) => number | null;
  /** `oldest` is the oldest message that was held when an older page was asked for. */
  store: (place: Place, page: MessagesPage, oldest?: number) => UnknownAction;
}

export const PLACES: Record<Place['kind'], PlaceKind> = {
  talk: {
    toParams: () => ({}),
    listSelector: (state, id) => talkSelector(state, id)?.messages,
    lastFetchDateSelector: talkLastFetchDateSelector,
    store: ({ id }, page, oldest) => storeMessages(id, page, oldest),
  },
  thread: {
    toParams: ({ id }) => ({ threadId: id }),
    listSelector: (state, id) => threadSelector(state, id).messages,
    lastFetchDateSelector: threadLastFetchDateSelector,
    store: ({ id, talkId }, page, oldest) => storeThreads(id, talkId, page, oldest),
  },
  pinned: {
    toParams: () => ({ isPinnedView: 1 }),
    listSelector: (state, id) => pinnedSelector(state, id)?.messages,
    lastFetchDateSelector: pinnedLastFetchDateSelector,
    store: ({ id }, page, oldest) => storePinnedMessages(id, page, oldest),
  },
};

/** All that is unread in a talk comes at once, with something before it. */
function* choosePageSize({ kind, id }: Place) {
  const unread = kind === 'talk' ? yield* select(unreadMessagesCountGenerator(id)) : 0;
  return unread > NB_MESSAGES_PER_FETCH ? unread + 2 : NB_MESSAGES_PER_FETCH;
}

/** Whoever comes from a notification may not hold the message that a thread belongs to. Its answers bring it along. */
function* withAnswered({ kind, id }: Place, page: MessagesPage): SagaGenerator<MessagesPage> {
  if (kind !== 'thread' || (yield* select(storedMessageSelector, id))) return page;
  const answered = Object.values(page.items)[0]?.answeredMessage;
  return answered && 'content' in answered ? { ...page, items: { ...page.items, [id]: answered } } : page;
}

/** The newest messages of a place, or those before the oldest that is held. */
export function* requestMessages(place: Place, oldest?: number): SagaGenerator<MessagesPage> {
  const query = Helpers.objectToQueryString({
    talkId: place.talkId,
    limit: yield* choosePageSize(place),
    getTrainingMessage: 1,
    threadView: 1,
    ...PLACES[place.kind].toParams(place),
    withPinCount: 1,
    currentOldestMessageId: oldest,
  });
  const answer = yield* getFromMiddleware<MessagesAnswer | null>(`/communities/getTalkMessages?${query}`);
  return yield* withAnswered(place, formatMessages(answer ?? {}));
}

/** What is held with the newest page at its end. Where something is missing between the two, that page alone. */
function joinNewest(held: number[] = [], newest: number[]): number[] {
  const [first] = newest;
  const isJoined = first !== undefined && held.some((id) => id >= first);
  return isJoined ? [...held.filter((id) => id < first), ...newest] : newest;
}

/**
 * Renews the newest messages of a place and adds those that have come. Whoever reads older ones stays with them. It fails
 * as its request does.
 */
export function* catchUp(place: Place): SagaGenerator<MessagesPage> {
  const { listSelector, store } = PLACES[place.kind];
  const page = yield* call(requestMessages, place);
  const list = joinNewest(yield* select(listSelector, place.id), page.list);
  yield* put(store(place, { ...page, list }));
  return page;
}
