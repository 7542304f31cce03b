import { readEntry } from '@/utils/parts';
import {
  cleanUnreadMessagesCurrentTalk,
  decrementUnreadMessagesCount,
  incrementUnreadMessagesCount,
  incrementUnreadMessagesCountsCount,
  markUnreadMessages,
  storeNewUnreadMessageCurrentTalk,
} from '../storeActions';
import { moveToFront } from './directTalks';
import type { Builder } from './records';

export const answerUnread = (builder: Builder) =>
  builder
    .addCase(incrementUnreadMessagesCountsCount, ({ talks }, { payload }) => {
      talks.unreadMessagesCount = payload.data;
    })
    .addCase(incrementUnreadMessagesCount, (state, { payload: { talkId } }) => {
      const { unreadMessagesCount } = state.talks;
      unreadMessagesCount[talkId] = (unreadMessagesCount[talkId] ?? 0) + 1;
      moveToFront(state, talkId);
    })
    .addCase(decrementUnreadMessagesCount, ({ talks: { unreadMessagesCount } }, { payload: { talkId } }) => {
      const count = unreadMessagesCount[talkId] ?? 0;
      if (count > 0) unreadMessagesCount[talkId] = count - 1;
    })
    .addCase(storeNewUnreadMessageCurrentTalk, ({ talks }, { payload: { talkId } }) => {
      const talk = talks.items[talkId];
      if (talk) talk.currentUnreadMessages = (talk.currentUnreadMessages ?? 0) + 1;
    })
    .addCase(cleanUnreadMessagesCurrentTalk, ({ talks }, { payload: { talkId } }) => {
      const talk = talks.items[talkId];
      if (talk) talk.currentUnreadMessages = 0;
    })
    .addCase(markUnreadMessages, ({ talks, messages }, { payload: { talkId, count } }) => {
      const talk = talks.items[talkId];
      if (!talk) return;
      const shown = talk.messages?.filter((id) => !readEntry(messages.items, id)?.answeredMessageId);
      // The mark stays above its message, however many come after that.
      const messageId = count > 0 ? shown?.at(-count) : undefined;
      if (messageId === undefined) delete talk.unreadMark;
      else talk.unreadMark = { count, messageId };
    });
