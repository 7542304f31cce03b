import type { Action } from '@reduxjs/toolkit';
import { shareChanges } from '@/modules/workflows/otherTabs';
import {
  cleanUnreadMessagesCurrentTalk,
  deleteMessageMyHaveParent,
  deleteThreadMessage,
  deleteThreadMessageAndUpdateParent,
  editMessage,
  editMessagePermissions,
  incrementUnreadMessagesCountsCount,
  removeFileFromAttachment,
  storeInsertedMessage,
  storeMembersList,
  storeMenuItems,
  storeMessage,
  storeMessages,
  storePinnedMessages,
  storePinUnpinMessage,
  storeSocketReplyInsertedMessage,
  storeThreadInsertedMessage,
  storeThreads,
  toggleBoardMuteState,
  toggleEntityMuteState,
  toggleTalkMuteState,
} from '../storeActions';
import { liveSagas } from './live';
import { messagesSagas } from './messages';
import { mutesSagas } from './mutes';
import { pagesSagas } from './pages';
import { peopleSagas } from './people';
import { postingSagas } from './posting';
import { reactionsSagas } from './reactions';
import { startSagas } from './start';
import { uploadsSagas } from './uploads';

/** What another tab may hear twice: it stores something, and turns or adds nothing. */
const SHARED = new Set<string>(
  [
    storeMenuItems,
    storeMessages,
    storeThreads,
    storePinnedMessages,
    storeMessage,
    storeInsertedMessage,
    storeThreadInsertedMessage,
    storeSocketReplyInsertedMessage,
    editMessage,
    editMessagePermissions,
    removeFileFromAttachment,
    deleteThreadMessage,
    deleteMessageMyHaveParent,
    deleteThreadMessageAndUpdateParent,
    storePinUnpinMessage,
    storeMembersList,
    toggleEntityMuteState,
    toggleBoardMuteState,
    toggleTalkMuteState,
    incrementUnreadMessagesCountsCount,
    cleanUnreadMessagesCurrentTalk,
  ].map(({ type }) => type),
);

export const communitySagas = [
  ...shareChanges('community', ({ type }: Action) => SHARED.has(type)),
  ...startSagas,
  ...pagesSagas,
  ...postingSagas,
  ...messagesSagas,
  ...reactionsSagas,
  ...uploadsSagas,
  ...peopleSagas,
  ...mutesSagas,
  ...liveSagas,
];
