import { createReducer } from '@reduxjs/toolkit';
import {
  addOnlineUser,
  decrementUnreadMessagesCount,
  incrementUnreadMessagesCount,
  incrementUnreadMessagesCountsCount,
  removeOnlineUser,
  storeOnlineUsers,
} from './actions';
import type { CommunityState } from './types';

export const INITIAL_STATE: CommunityState = { talks: { unreadMessagesCount: {} }, usersOnline: [] };

export const communityReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(incrementUnreadMessagesCountsCount, ({ talks }, { payload }) => {
      talks.unreadMessagesCount = payload.data;
    })
    .addCase(incrementUnreadMessagesCount, ({ talks: { unreadMessagesCount } }, { payload: { talkId } }) => {
      unreadMessagesCount[talkId] = (unreadMessagesCount[talkId] ?? 0) + 1;
    })
    .addCase(decrementUnreadMessagesCount, ({ talks: { unreadMessagesCount } }, { payload: { talkId } }) => {
      const count = unreadMessagesCount[talkId] ?? 0;
      if (count > 0) unreadMessagesCount[talkId] = count - 1;
    })
    .addCase(storeOnlineUsers, (state, { payload }) => {
      state.usersOnline = payload.onlineUsers;
    })
    .addCase(addOnlineUser, ({ usersOnline }, { payload: { userOnlineId } }) => {
      if (!usersOnline.includes(userOnlineId)) usersOnline.push(userOnlineId);
    })
    .addCase(removeOnlineUser, (state, { payload }) => {
      state.usersOnline = state.usersOnline.filter((id) => id !== payload.userOnlineId);
    }),
);
