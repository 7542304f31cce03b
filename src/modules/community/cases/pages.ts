import { type Draft, original } from '@reduxjs/toolkit';
import { deepEqual } from '@/utils/deepEqual';
import { readEntry, writeEntry } from '@/utils/parts';
import { NB_MESSAGES_PER_FETCH } from '../constants';
import { joinMessages, type PageRequest } from '../joinMessages';
import { forgetOlderMessages, storeMessages, storePinnedMessages, storeThreads } from '../storeActions';
import type {
  CommunityMessage,
  CommunityReaction,
  CommunityState,
  MessageList,
  PlaceKind,
  StoredMessage,
  StoredTalk,
  TalkRights,
} from '../types';
import { type Builder, mergeRecord } from './records';

interface Page extends TalkRights {
  list: number[];
  items: Record<string, CommunityMessage>;
  since: PageRequest;
  lastFetchDate: number;
}

/** These say all of what they hold: what was taken out of them must not stay. */
const WHOLE = ['files', 'usersReactions', 'answeredMessage'] as const;

function storeMessageItems({ messages }: Draft<CommunityState>, { items, since }: Page): void {
  const held = original(messages.items) ?? {};
  const { changed = [], gone = [] } = since;
  for (const [id, message] of Object.entries(items)) {
    const former = readEntry(held, id);
    if (gone.includes(Number(id)) || (former && changed.includes(Number(id)))) continue;
    const merged = mergeRecord<StoredMessage>(former, message, WHOLE);
    if (merged !== former) writeEntry(messages.items, id, merged);
  }
}

/** Every message shows some of them, and is drawn again when they change. */
function storeOffered(state: Draft<CommunityState>, reactions: CommunityReaction[]): void {
  if (!deepEqual(original(state.allReactions), reactions)) state.allReactions = reactions;
}

/** The messages of a place once a page has come. Nothing when the place has changed since an older one was asked for. */
function toList(held: Partial<MessageList> | undefined, page: Page): MessageList | undefined {
  const messages = joinMessages(held?.messages ?? [], { page: page.list, ...page.since });
  if (!messages) return undefined;
  const { canPostMessage, canDeleteTalk, canReactMessageOnSelectedTalk, lastFetchDate } = page;
  return { messages, canPostMessage, canDeleteTalk, canReactMessageOnSelectedTalk, lastFetchDate };
}

export function talkOf({ talks }: Draft<CommunityState>, talkId: number): Draft<StoredTalk> {
  const talk = talks.items[talkId] ?? {};
  talks.items[talkId] = talk;
  return talk;
}

const placeOf = ({ talks, threads }: Draft<CommunityState>, kind: PlaceKind, id: number) =>
  ({ talk: talks.items[id], thread: threads.items[id], pinned: talks.items[id]?.pinnedMessages })[kind];

export const answerPages = (builder: Builder) =>
  builder
    .addCase(forgetOlderMessages, (state, { payload: { kind, id } }) => {
      const place = placeOf(state, kind, id);
      if (place?.messages) place.messages = place.messages.slice(-NB_MESSAGES_PER_FETCH);
    })
    .addCase(storeMessages, (state, { payload }) => {
      const list = toList(state.talks.items[payload.talkId], payload);
      if (!list) return;
      const talk = talkOf(state, payload.talkId);
      Object.assign(talk, list, {
        numTalkPinnedMessages: payload.numTalkPinnedMessages,
        currentUnreadMessages: talk.currentUnreadMessages ?? 0,
        isCached: true,
      });
      storeOffered(state, payload.allReactions);
      storeMessageItems(state, payload);
    })
    .addCase(storeThreads, (state, { payload }) => {
      const list = toList(state.threads.items[payload.threadId], payload);
      if (!list) return;
      state.threads.items[payload.threadId] = list;
      storeMessageItems(state, payload);
    })
    .addCase(storePinnedMessages, (state, { payload }) => {
      const list = toList(state.talks.items[payload.talkId]?.pinnedMessages, payload);
      if (!list) return;
      const talk = talkOf(state, payload.talkId);
      talk.pinnedMessages = list;
      talk.numTalkPinnedMessages = payload.numTalkPinnedMessages;
      storeOffered(state, payload.allReactions);
      storeMessageItems(state, payload);
    });
