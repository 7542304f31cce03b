import { createAction } from '@reduxjs/toolkit';
import { storeFlag } from '@/modules/flags/persisted/actions';
import { ALLOWED_FLAGS } from '@/modules/flags/persisted/constants';
import type { UploadFile, UploadResult } from '@/modules/media/types';
import type { MessageAnswer } from './answers';
import type { MessageFile, ReceivedId } from './types';
import type { WrittenPlace } from './writing';

// What starts a workflow. A thread has the id of the message that its answers belong to.

/** Opens the community, if possible with this talk. */
export const initCommunity = createAction(
  'INIT_COMMUNITY',
  (talkId?: ReceivedId | null, boardId?: ReceivedId | null, entityId?: ReceivedId | null) => ({
    payload: { talkId, boardId, entityId },
  }),
);

export const refreshMenu = createAction('REFRESH_COMMUNITY_MENU', () => ({ payload: {} }));

export const FETCH_UNREAD_MESSAGES_COUNT = 'community/fetch-unread-messages-count';

export const fetchUnreadMessagesCount = () => ({ type: FETCH_UNREAD_MESSAGES_COUNT });

// Pages of messages.

const ofTalk = (talkId: number) => ({ payload: { talkId } });

export const fetchTalk = createAction('FETCH_TALK', ofTalk);

export const refreshTalk = createAction('REFRESH_TALK', ofTalk);

export const loadOlderMessages = createAction('LOAD_OLDER_TALK_MESSAGES', ofTalk);

export const fetchPinnedMessages = createAction('community/fetch-pinned-messages', ofTalk);

export const refreshPinnedMessages = createAction('community/refresh-pinned-messages', ofTalk);

export const loadMorePinnedMessages = createAction('community/load-more-pinned-messages', ofTalk);

const ofThread = (threadId: number, talkId: number) => ({ payload: { threadId, talkId } });

export const fetchThread = createAction('community/fetch-thread', ofThread);

export const refreshThread = createAction('community/refresh-thread', ofThread);

export const loadOlderThreadMessages = createAction('community/load-older-thread-messages', ofThread);

// Single messages.

export const fetchMessage = createAction('FETCH_MESSAGE', (messageId: number) => ({ payload: { messageId } }));

/** `content` is HTML. Without a thread it is a message of the talk itself. */
export const postMessage = createAction(
  'POST_MESSAGE',
  (
    talkId: number,
    threadId: number | undefined,
    content: string,
    onSuccess?: () => void,
    attachments: UploadResult[] = [],
  ) => ({ payload: { talkId, threadId, content, onSuccess, attachments } }),
);

/** `messageFiles` are those that the message keeps, `former` the text that the new one was made from. */
export const postUpdatedMessage = createAction(
  'POST_UPDATED_MESSAGE',
  (
    talkId: number,
    messageId: number,
    messageContent: string,
    messageFiles: Pick<MessageFile, 'id'>[],
    former: string,
  ) => ({
    payload: { talkId, messageId, messageContent, messageFiles, former },
  }),
);

export const postDeleteMessage = createAction(
  'POST_DELETE_MESSAGE',
  (talkId: number, messageId: number, onSuccess?: () => void, threadId?: number) => ({
    payload: { talkId, messageId, onSuccess, threadId },
  }),
);

/** Takes a message away that the platform has deleted. */
export const deleteMessage = createAction('DELETE_MESSAGE', (talkId: number, messageId: number) => ({
  payload: { talkId, messageId },
}));

/** Somebody else has written in a talk that is listened to. */
export const handleNewSocketMessage = createAction(
  'HANDLE_NEW_SOCKET_MESSAGE',
  (talkId: number, messageId: number, data: MessageAnswer) => ({ payload: { talkId, messageId, data } }),
);

/** Somebody has done something in a talk that is listened to. */
export const hearTalkEvent = createAction(
  'community/hear-talk-event',
  (talkId: number, name: string, data: unknown) => ({
    payload: { talkId, name, data },
  }),
);

/** For what nobody has listened to. */
export const catchUpTalk = createAction('community/catch-up-talk', ofTalk);

/** The same, as soon as somebody sees the talk: whoever comes back to it says so. */
export const readTalk = createAction('community/read-talk', ofTalk);

/** `isPinned` is how the message stands before. */
export const pinUnpinMessage = createAction(
  'community/pin-unpin-message',
  (talkId: number, messageId: number, isPinned: boolean, onSuccess?: () => void) => ({
    payload: { talkId, messageId, isPinned, onSuccess },
  }),
);

export const sendPinnedMessageNotification = createAction(
  'community/send-pinned-message-notification',
  (messageId: number) => ({ payload: { messageId } }),
);

/** Adds the user's reaction, or takes it back. */
export const reactToMessage = createAction(
  'community/react-to-message',
  (messageId: number, reactionId: number, talkId: number) => ({ payload: { messageId, reactionId, talkId } }),
);

/** Ahead of the message that the files belong to. */
export const uploadTempMedia = createAction(
  'community/upload-temp-media',
  (place: WrittenPlace, files: UploadFile[]) => ({ payload: { place, files } }),
);

export const retryUploadTempMedia = createAction(
  'community/retry-upload-temp-media',
  (place: WrittenPlace, file: UploadFile) => ({ payload: { place, file } }),
);

/** For good, on this device. */
export const hideBoardSystemMessage = () => storeFlag(ALLOWED_FLAGS.COMMUNITY_HIDE_BOARD_SYSTEM_MESSAGE, true);

// People.

export const fetchMembersList = createAction('FETCH_MEMBERS_LIST', ofTalk);

/** With a member of the talk. */
export const startConversation = createAction('START_CONVERSATION', (userId: number, talkId: number) => ({
  payload: { userId, talkId },
}));

export const fetchUsersList = createAction('community/fetch-users-list', () => ({ payload: {} }));

export const refreshUsers = createAction('community/refresh_users', (search = '') => ({ payload: { search } }));

export const searchUser = createAction('community/search_users', (search?: string) => ({ payload: { search } }));

export const loadMoreUsers = createAction(
  'community/load-more-users',
  (search: string, lastShownUser: ReceivedId | null) => ({ payload: { search, lastShownUser } }),
);

/** With somebody from the search. */
export const createTalk = createAction('community/create-talk', (userId: number) => ({ payload: { userId } }));

/** With the author of a message. */
export const messageUser = createAction('community/message-user', (messageId: number, onSuccess?: () => void) => ({
  payload: { messageId, onSuccess },
}));

// Notifications: muted ones come back, others are muted.

export const onEntityMute = createAction('ON_ENTITY_MUTE', (entityId: number) => ({ payload: { entityId } }));

export const onBoardMute = createAction('ON_BOARD_MUTE', (boardId: number, entityId: number) => ({
  payload: { boardId, entityId },
}));

export const onTalkMute = createAction('ON_TALK_MUTE', (talkId: number, boardId: number, entityId: number) => ({
  payload: { talkId, boardId, entityId },
}));
