import type { Draft } from '@reduxjs/toolkit';
import { readEntry, removeEntry, writeEntry } from '@/utils/parts';
import { TimeHelper } from '@/utils/TimeHelper';
import { joinMessages } from '../joinMessages';
import {
  decreasePinnedMessages,
  deleteMessageMyHaveParent,
  deleteThreadMessage,
  deleteThreadMessageAndUpdateParent,
  editMessage,
  editMessagePermissions,
  increasePinnedMessages,
  removeFileFromAttachment,
  storeInsertedMessage,
  storeMessage,
  storePinUnpinMessage,
  storeSocketReplyInsertedMessage,
  storeThreadInsertedMessage,
} from '../storeActions';
import type { CommunityState, StoredMessage } from '../types';
import { moveToFront } from './directTalks';
import { talkOf } from './pages';
import type { Builder } from './records';

const layOver = ({ messages }: Draft<CommunityState>, messageId: number, message: StoredMessage): void => {
  writeEntry(messages.items, messageId, { ...readEntry(messages.items, messageId), ...message });
};

/** Messages come in any order and more than once. */
const withId = (list: number[] = [], messageId: number): number[] => joinMessages(list, { come: [messageId] }) ?? list;

function addToThread({ threads }: Draft<CommunityState>, threadId: number, messageId: number): void {
  const thread = threads.items[threadId];
  threads.items[threadId] = { ...thread, messages: withId(thread?.messages, messageId) };
}

/** An answer counts once, however often the platform tells of it. */
function addReply({ messages }: Draft<CommunityState>, parentId: number, messageId: number): void {
  const parent = readEntry(messages.items, parentId);
  if (!parent || parent.threadMessages?.includes(messageId)) return;
  parent.threadMessages = [...(parent.threadMessages ?? []), messageId];
}

const withoutId = (list: number[] | undefined, messageId: number): number[] | undefined =>
  list?.filter((id) => Number(id) !== messageId);

const countPins = (state: Draft<CommunityState>, talkId: number, change: number): void => {
  const talk = state.talks.items[talkId];
  if (talk) talk.numTalkPinnedMessages = (talk.numTalkPinnedMessages ?? 0) + change;
};

/** What is deleted is no longer pinned. */
function removePin(state: Draft<CommunityState>, talkId: number, messageId: number): void {
  const message = readEntry(state.messages.items, messageId);
  if (!message?.isPinned) return;
  message.isPinned = false;
  countPins(state, talkId, -1);
}

export const answerMessages = (builder: Builder) =>
  builder
    .addCase(storeMessage, (state, { payload }) => layOver(state, payload.messageId, payload.message))
    .addCase(storeInsertedMessage, (state, { payload: { talkId, messageId, message } }) => {
      if (state.talks.items[talkId]?.messages?.includes(messageId)) return;
      const talk = talkOf(state, talkId);
      talk.messages = withId(talk.messages, messageId);
      layOver(state, messageId, message);
      moveToFront(state, talkId);
    })
    .addCase(storeThreadInsertedMessage, (state, { payload: { threadId, messageId } }) => {
      addReply(state, threadId, messageId);
      addToThread(state, threadId, messageId);
    })
    .addCase(storeSocketReplyInsertedMessage, (state, { payload: { messageId, message } }) => {
      if (!messageId || !message) return;
      layOver(state, messageId, message);
      const parentId = message.answeredMessageId;
      if (parentId === undefined || !readEntry(state.messages.items, parentId)) return;
      addReply(state, parentId, messageId);
      addToThread(state, parentId, messageId);
    })
    .addCase(editMessage, (state, { payload: { messageId, messageContent, talkId } }) => {
      const message = readEntry(state.messages.items, messageId);
      if (!message) return;
      message.content = messageContent;
      message.updatedate = TimeHelper.currentUtcDate();
      if (talkId) moveToFront(state, talkId);
    })
    .addCase(editMessagePermissions, ({ messages }, { payload: { messageId, ...rights } }) => {
      const message = readEntry(messages.items, messageId);
      if (message) Object.assign(message, rights);
    })
    .addCase(removeFileFromAttachment, ({ messages }, { payload: { messageId, fileIds } }) => {
      const message = readEntry(messages.items, messageId);
      if (!message) return;
      const kept = new Set(fileIds.map(Number));
      message.files = Object.fromEntries(Object.entries(message.files ?? {}).filter(([id]) => kept.has(Number(id))));
    })
    .addCase(deleteThreadMessage, (state, { payload: { talkId, messageId } }) => {
      removePin(state, talkId, messageId);
      const message = readEntry(state.messages.items, messageId);
      if (message) message.disabled = true;
    })
    .addCase(deleteMessageMyHaveParent, (state, { payload: { talkId, messageId, parentId } }) => {
      removePin(state, talkId, messageId);
      const { talks, messages } = state;
      const talk = talks.items[talkId];
      if (talk?.messages) talk.messages = withoutId(talk.messages, messageId);
      removeEntry(messages.items, messageId);
      const parent = parentId === undefined ? undefined : readEntry(messages.items, parentId);
      if (parent) parent.threadMessages = withoutId(parent.threadMessages, messageId);
    })
    .addCase(deleteThreadMessageAndUpdateParent, (state, { payload }) => {
      const { talkId, messageId, threadMessageToUpdate } = payload;
      removePin(state, talkId, messageId);
      const { items } = state.messages;
      const threadMessages = withoutId(threadMessageToUpdate.threadMessages, messageId);
      if (threadMessageToUpdate.id !== undefined) {
        writeEntry(items, threadMessageToUpdate.id, { ...threadMessageToUpdate, threadMessages });
      }
      removeEntry(items, messageId);
    })
    .addCase(storePinUnpinMessage, ({ messages }, { payload: { messageId, isPinned } }) => {
      const message = readEntry(messages.items, messageId);
      if (message) message.isPinned = isPinned;
    })
    .addCase(increasePinnedMessages, (state, { payload }) => countPins(state, payload.talkId, 1))
    .addCase(decreasePinnedMessages, (state, { payload }) => countPins(state, payload.talkId, -1));
