import type { Draft } from '@reduxjs/toolkit';
import { storeMessages, storePinnedMessages, storeThreads } from '../storeActions';
import type { CommunityMessage, CommunityState, MessageList, StoredTalk, TalkRights } from '../types';
import { type Builder, mergeRecords } from './records';

interface Page extends TalkRights {
  list: number[];
  items: Record<string, CommunityMessage>;
  lastMessageId: number | null;
  lastFetchDate: number;
}

/** These say all of what they hold: what was taken out of them must not stay. */
export const WHOLE = ['files', 'usersReactions', 'answeredMessage'] as const;

export const storeMessageItems = ({ messages }: Draft<CommunityState>, items: Page['items']): void =>
  mergeRecords(messages.items, items, [...WHOLE]);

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
      state.allReactions = payload.allReactions;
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
      state.allReactions = payload.allReactions;
      storeMessageItems(state, payload.items);
    });
