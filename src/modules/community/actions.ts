import { createAction } from '@reduxjs/toolkit';

/** Takes the place of all counts before. */
export const incrementUnreadMessagesCountsCount = createAction(
  'STORE_UNREAD_MESSAGES_COUNT',
  (data: Record<string, number>) => ({ payload: { data } }),
);

export const incrementUnreadMessagesCount = createAction('INCREMENT_UNREAD_MESSAGES_COUNT', (talkId: number) => ({
  payload: { talkId },
}));

export const decrementUnreadMessagesCount = createAction('DECREMENT_UNREAD_MESSAGES_COUNT', (talkId: number) => ({
  payload: { talkId },
}));

export const storeOnlineUsers = createAction('community/store-users-online', (onlineUsers: number[]) => ({
  payload: { onlineUsers },
}));

export const addOnlineUser = createAction('community/add-online-user', (userOnlineId: number) => ({
  payload: { userOnlineId },
}));

export const removeOnlineUser = createAction('community/remove-online-user', (userOnlineId: number) => ({
  payload: { userOnlineId },
}));
