import { type Draft, original } from '@reduxjs/toolkit';
import { deepEqual } from '@/utils/deepEqual';
import { readEntry, writeEntry } from '@/utils/parts';
import { storeMessages, storePinnedMessages, storeThreads } from '../storeActions';
import type {
  CommunityMessage,
  CommunityReaction,
  CommunityState,
  MessageList,
  StoredMessage,
  StoredTalk,
  TalkRights,
} from '../types';
import { type Builder, mergeRecord } from './records';

interface Page extends TalkRights {
  list: number[];
  items: Record<string, CommunityMessage>;
  lastMessageId: number | null;
  lastFetchDate: number;
}

/** These say all of what they hold: what was taken out of them must not stay. */
const WHOLE = ['files', 'usersReactions', 'answeredMessage'] as const;

function storeMessageItems({ messages }: Draft<CommunityState>, items: Page['items']): void {
  const held = original(messages.items) ?? {};
  for (const [id, message] of Object.entries(items)) {
    const former = readEntry(held, id);
    const merged = mergeRecord<StoredMessage>(former, message, WHOLE);
    if (merged !== former) writeEntry(messages.items, id, merged);
  }
}

/** Every message shows some of them, and is drawn again when they change. */
function storeOffered(state: Draft<CommunityState>, reactions: CommunityReaction[]): void {
  if (!deepEqual(original(state.allReactions), reactions)) state.allReactions = reactions;
}

/**
 * The messages of a place once a page has come: the newest one replaces them, an older one goes before them. Nothing when
 * the place has changed since the older one was asked for.
 */
function toList(held: Partial<MessageList> | undefined, page: Page): MessageList | undefined {
  const stored = held?.messages ?? [];
  if (page.lastMessageId !== null && stored[0] !== page.lastMessageId) return undefined;
  const { canPostMessage, canDeleteTalk, canReactMessageOnSelectedTalk, lastFetchDate } = page;
  return {
    messages: page.lastMessageId === null ? page.list : [...page.list, ...stored],
    canPostMessage,
    canDeleteTalk,
    canReactMessageOnSelectedTalk,
    lastFetchDate,
  };
}

export function talkOf({ talks }: Draft<CommunityState>, talkId: number): Draft<StoredTalk> {
  const talk = talks.items[talkId] ?? {};
  talks.items[talkId] = talk;
  return talk;
}

export const answerPages = (builder: Builder) =>
  builder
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
      storeMessageItems(state, payload.items);
    })
    .addCase(storeThreads, (state, { payload }) => {
      const list = toList(state.threads.items[payload.threadId], payload);
      if (!list) return;
      state.threads.items[payload.threadId] = list;
      storeMessageItems(state, payload.items);
    })
    .addCase(storePinnedMessages, (state, { payload }) => {
      const list = toList(state.talks.items[payload.talkId]?.pinnedMessages, payload);
      if (!list) return;
      const talk = talkOf(state, payload.talkId);
      talk.pinnedMessages = list;
      talk.numTalkPinnedMessages = payload.numTalkPinnedMessages;
      storeOffered(state, payload.allReactions);
      storeMessageItems(state, payload.items);
    });
