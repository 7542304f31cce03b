import { createReducer } from '@reduxjs/toolkit';
import { answerMessages } from './cases/messages';
import { answerMutes } from './cases/mutes';
import { answerPages } from './cases/pages';
import { answerPeople } from './cases/people';
import { answerReactions } from './cases/reactions';
import { mergeRecords } from './cases/records';
import { answerUnread } from './cases/unread';
import { storeMenuItems } from './storeActions';
import type { CommunityState } from './types';

export const INITIAL_STATE: CommunityState = {
  users: { list: [], lastShownUser: null },
  entities: { lastFetchDate: null, list: [], items: {} },
  boards: { items: {} },
  talks: { items: {}, unreadMessagesCount: {} },
  messages: { items: {} },
  threads: { items: {} },
  members: {},
  admins: {},
  usersOnline: [],
  allReactions: [],
};

export const communityReducer = createReducer(INITIAL_STATE, (builder) => {
  // What the side bar does not name any more stays, but has no place in it, and nothing leads there.
  builder.addCase(storeMenuItems, ({ entities, boards, talks }, { payload }) => {
    entities.list = payload.entitiesList;
    entities.lastFetchDate = payload.lastFetchDate;
    mergeRecords(entities.items, payload.entitiesItems);
    mergeRecords(boards.items, payload.boardsItems);
    mergeRecords(talks.items, payload.talksItems);
    for (const [id, talk] of Object.entries(talks.items)) if (talk && !payload.talksItems[id]) delete talk.boardId;
  });
  for (const answer of [answerPages, answerMessages, answerReactions, answerPeople, answerMutes, answerUnread]) {
    answer(builder);
  }
});
