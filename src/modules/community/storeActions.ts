import { createAction } from '@reduxjs/toolkit';
import type { MessagesPage } from './formatters/messages';
import type { Members } from './formatters/people';
import type { SideBar } from './formatters/sideBar';
import type { PageRequest } from './joinMessages';
import type { CommunityMessage, CommunityState, PlaceKind, ReceivedId, StoredMessage, UserRow } from './types';

// What the slice answers. Workflows send them, and the company's socket.

// The side bar.

export const storeMenuItems = createAction(
  'STORE_COMMUNITY_MENU_ITEMS',
  (sideBar: SideBar, lastFetchDate = Date.now()) => ({
    payload: { ...sideBar, lastFetchDate },
  }),
);

// Pages of messages.

const ofPage = (talkId: number, page: MessagesPage, since: PageRequest = {}, lastFetchDate = Date.now()) => ({
  payload: { talkId, ...page, since, lastFetchDate },
});

export const storeMessages = createAction('STORE_MESSAGES', ofPage);

export const storePinnedMessages = createAction('community/store-pinned-messages', ofPage);

export const storeThreads = createAction(
  'community/store-threads',
  (threadId: number, ...page: Parameters<typeof ofPage>) => ({ payload: { threadId, ...ofPage(...page).payload } }),
);

/** Leaves a page of what is held: further up nobody would hear of what was edited and deleted meanwhile. */
export const forgetOlderMessages = createAction('community/forget-older-messages', (kind: PlaceKind, id: number) => ({
  payload: { kind, id },
}));

// Single messages.

/** Lays over what is held of the message. */
export const storeMessage = createAction('STORE_MESSAGE', (messageId: number, message: StoredMessage) => ({
  payload: { messageId, message },
}));

/** A new message of a talk. */
export const storeInsertedMessage = createAction(
  'STORE_INSERTED_MESSAGE',
  (talkId: number, messageId: number, message: CommunityMessage) => ({ payload: { talkId, messageId, message } }),
);

/** Puts an answer that is stored already into its thread. */
export const storeThreadInsertedMessage = createAction(
  'community/store-thread-inserted-message',
  (threadId: number, messageId: number, message: CommunityMessage) => ({ payload: { threadId, messageId, message } }),
);

/** An answer of somebody else. */
export const storeSocketReplyInsertedMessage = createAction(
  'STORE_SOCKET_REPLY_INSERTED_MESSAGE',
  (messageId: number, message: CommunityMessage) => ({ payload: { messageId, message } }),
);

/** With the talk, it becomes the most active direct one. */
export const editMessage = createAction(
  'EDIT_MESSAGE',
  (messageId: number, messageContent: string, talkId?: number) => ({ payload: { messageId, messageContent, talkId } }),
);

export const editMessagePermissions = createAction(
  'EDIT_MESSAGE_PERMISSIONS',
  (messageId: number, canDeleteMessage: boolean, canEditMessage: boolean, canAnswerMessage: boolean) => ({
    payload: { messageId, canDeleteMessage, canEditMessage, canAnswerMessage },
  }),
);

/** `fileIds` are those that the message keeps. */
export const removeFileFromAttachment = createAction(
  'community/remove-file-from-attachments',
  (messageId: number, fileIds: ReceivedId[]) => ({ payload: { messageId, fileIds } }),
);

/** A message with answers stays where it is, as removed. */
export const deleteThreadMessage = createAction(
  'community/delete-thread-message',
  (talkId: number, messageId: number) => ({ payload: { talkId, messageId } }),
);

export const deleteMessageMyHaveParent = createAction(
  'community/delete-message-may-have-parent',
  (talkId: number, messageId: number, parentId?: number) => ({ payload: { talkId, messageId, parentId } }),
);

/** `threadMessageToUpdate` is the message that was answered. */
export const deleteThreadMessageAndUpdateParent = createAction(
  'community/delete-thread-message-and-update-parent',
  (talkId: number, messageId: number, threadMessageToUpdate: StoredMessage) => ({
    payload: { talkId, messageId, threadMessageToUpdate },
  }),
);

export const storePinUnpinMessage = createAction(
  'community/store-pin-unpin-message',
  (messageId: number, isPinned: boolean) => ({ payload: { messageId, isPinned } }),
);

const ofTalk = (talkId: number) => ({ payload: { talkId } });

export const increasePinnedMessages = createAction('community/increase-pinned-messages', ofTalk);

export const decreasePinnedMessages = createAction('community/decrease-pinned-messages', ofTalk);

/** Without a status the user's own reaction changes. For others it says whether they have added theirs. */
export const updateReactions = createAction(
  'UPDATE_REACTIONS',
  (
    messageId: number,
    reactionId: number,
    userId: ReceivedId,
    userRole?: ReceivedId | null,
    userAvatar?: string | null,
    userName?: string,
    reactionStatus?: boolean,
  ) => ({ payload: { messageId, reactionId, userId, userRole, userAvatar, userName, reactionStatus } }),
);

// People.

export const storeMembersList = createAction(
  'STORE_MEMBERS_LIST',
  (talkId: number, members: Members, lastFetchDate = Date.now()) => ({
    payload: { talkId, ...members, lastFetchDate },
  }),
);

export const storeUsersList = createAction(
  'community/store-users-list',
  (list: UserRow[], lastShownUser: CommunityState['users']['lastShownUser'], isLoadMore = false) => ({
    payload: { list, lastShownUser, isLoadMore },
  }),
);

export const storeOnlineUsers = createAction('community/store-users-online', (onlineUsers: number[]) => ({
  payload: { onlineUsers },
}));

export const addOnlineUser = createAction('community/add-online-user', (userOnlineId: number) => ({
  payload: { userOnlineId },
}));

export const removeOnlineUser = createAction('community/remove-online-user', (userOnlineId: number) => ({
  payload: { userOnlineId },
}));

// Notifications that are muted.

export const toggleEntityMuteState = createAction('CHANGE_ENTITY_MUTE', (entityId: number, isMuted: boolean) => ({
  payload: { entityId, isMuted },
}));

export const toggleBoardMuteState = createAction('CHANGE_BOARD_MUTE', (boardId: number, isMuted: boolean) => ({
  payload: { boardId, isMuted },
}));

export const toggleTalkMuteState = createAction('CHANGE_TALK_MUTE', (talkId: number, isMuted: boolean) => ({
  payload: { talkId, isMuted },
}));

// Unread messages.

/** Takes the place of all counts before. */
export const incrementUnreadMessagesCountsCount = createAction(
  'STORE_UNREAD_MESSAGES_COUNT',
  (data: Record<string, number>) => ({ payload: { data } }),
);

export const incrementUnreadMessagesCount = createAction('INCREMENT_UNREAD_MESSAGES_COUNT', ofTalk);

export const decrementUnreadMessagesCount = createAction('DECREMENT_UNREAD_MESSAGES_COUNT', ofTalk);

/** For the talk that is open. */
export const storeNewUnreadMessageCurrentTalk = createAction('community/store-new-unread-message-current-talk', ofTalk);

export const cleanUnreadMessagesCurrentTalk = createAction('community/clean-unread-messages-current-talk', ofTalk);

/** So many messages at the end of the talk are new to the reader. Zero takes the mark away. */
export const markUnreadMessages = createAction('community/mark-unread-messages', (talkId: number, count: number) => ({
  payload: { talkId, count },
}));
