import { isAnyOf, type UnknownAction } from '@reduxjs/toolkit';
import { put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeFlag } from '@/modules/flags/actions';
import { noteMeanwhile } from '@/modules/workflows/noteMeanwhile';
import type { RootState } from '@/store/current';
import { Helpers } from '@/utils/Helpers';
import type { MessagesAnswer } from './answers';
import { NB_MESSAGES_PER_FETCH } from './constants';
import { PLACE_FLAGS } from './flagKeys';
import { formatMessages, type MessagesPage } from './formatters/messages';
import type { PageRequest } from './joinMessages';
import {
  pinnedLastFetchDateSelector,
  pinnedSelector,
  storedMessageSelector,
  talkLastFetchDateSelector,
  threadLastFetchDateSelector,
  threadSelector,
} from './messageSelectors';
import { talkSelector, unreadMessagesCountGenerator } from './placeSelectors';
import {
  deleteMessageMyHaveParent,
  deleteThreadMessage,
  deleteThreadMessageAndUpdateParent,
  editMessage,
  removeFileFromAttachment,
  storeMessages,
  storePinnedMessages,
  storePinUnpinMessage,
  storeThreads,
  updateReactions,
} from './storeActions';
import type { PlaceKind } from './types';

/** Where messages stand: in a talk, below one of its messages, or among those that are pinned there. */
export interface Place {
  kind: PlaceKind;
  /** Of the talk, or of the message that the thread belongs to. */
  id: number;
  talkId: number;
}

interface PlaceRules {
  /** What the request says beside the rest, in this order. */
  toParams: (place: Place) => object;
  /** The oldest first. */
  listSelector: (state: RootState, id: number) => number[] | undefined;
  lastFetchDateSelector: (state: RootState, id: number) => number | null;
  store: (place: Place, page: MessagesPage, since: PageRequest) => UnknownAction;
}

/** By which `loadPage` knows its messages. */
export const toList = ({ kind, id }: Pick<Place, 'kind' | 'id'>): string => `community/${kind}/${id}`;

export const PLACES: Record<PlaceKind, PlaceRules> = {
  talk: {
    toParams: () => ({}),
    listSelector: (state, id) => talkSelector(state, id)?.messages,
    lastFetchDateSelector: talkLastFetchDateSelector,
    store: ({ id }, page, since) => storeMessages(id, page, since),
  },
  thread: {
    toParams: ({ id }) => ({ threadId: id }),
    listSelector: (state, id) => threadSelector(state, id).messages,
    lastFetchDateSelector: threadLastFetchDateSelector,
    store: ({ id, talkId }, page, since) => storeThreads(id, talkId, page, since),
  },
  pinned: {
    toParams: () => ({ isPinnedView: 1 }),
    listSelector: (state, id) => pinnedSelector(state, id)?.messages,
    lastFetchDateSelector: pinnedLastFetchDateSelector,
    store: ({ id }, page, since) => storePinnedMessages(id, page, since),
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

function* requestMessages(place: Place, oldest?: number): SagaGenerator<MessagesPage> {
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
  if (!answer) throw new Error('The messages have no answer');
  return yield* withAnswered(place, formatMessages(answer));
}

const isDeletion = isAnyOf(deleteThreadMessageAndUpdateParent, deleteMessageMyHaveParent);
const isChange = isAnyOf(
  editMessage,
  removeFileFromAttachment,
  updateReactions,
  storePinUnpinMessage,
  deleteThreadMessage,
);

interface LoadedPage {
  page: MessagesPage;
  since: PageRequest;
}

/** The newest messages of a place, or those before one that is held. */
export function* requestPage(place: Place, end?: number): SagaGenerator<LoadedPage> {
  const { listSelector } = PLACES[place.kind];
  const before = (yield* select(listSelector, place.id)) ?? [];
  const { answer, news } = yield* noteMeanwhile(requestMessages(place, end), isAnyOf(isDeletion, isChange));
  const held = (yield* select(listSelector, place.id)) ?? [];
  return {
    page: answer,
    since: {
      oldest: end,
      come: held.filter((id) => !before.includes(id)),
      gone: news.filter(isDeletion).map(({ payload }) => payload.messageId),
      changed: news.filter(isChange).map(({ payload }) => payload.messageId),
    },
  };
}

/**
 * Renews the newest messages of a place and adds those that have come. Whoever reads older ones stays with them. It fails
 * as its request does, and gives the oldest message that it has asked for.
 */
export function* catchUp(place: Place): SagaGenerator<number | undefined> {
  const { listSelector, store } = PLACES[place.kind];
  const { page, since } = yield* requestPage(place);
  const [oldest] = (yield* select(listSelector, place.id)) ?? [];
  yield* put(store(place, page, since));
  // Behind a gap the list has begun anew, and there are older messages again.
  const isAnew = oldest !== undefined && !(yield* select(listSelector, place.id))?.includes(oldest);
  if (isAnew) yield* put(storeFlag(PLACE_FLAGS[place.kind](place.id).hasAll, false));
  return page.list[0];
}
