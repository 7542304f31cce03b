import {
  canAnswerMessageSelector,
  canDeleteMessageSelector,
  canEditMessageSelector,
  canPinMessageSelector,
  canReactSelector,
  canSendDirectMessageToUserSelector,
  isPinnedMessageSelector,
  messageSelector,
} from '@/modules/community/messageSelectors';
import { canSendDirectMessageSelector } from '@/modules/community/peopleSelectors';
import type { RootState } from '@/store/current';

export interface MessagePlace {
  talkId: number;
  boardId: number;
  entityId: number;
  /** The message whose answers are shown. Absent in the talk itself. */
  threadId?: number;
}

/** What the platform lets the user do with a message. */
export const rightsSelector = (state: RootState, messageId: number, { talkId, entityId, threadId }: MessagePlace) => ({
  // Nobody would see it on a deleted message.
  canReact: canReactSelector(state, talkId) && !messageSelector(state, messageId).disabled,
  canWriteToAuthor:
    canSendDirectMessageSelector(state, entityId) && canSendDirectMessageToUserSelector(state, messageId, entityId),
  canAnswer: messageId !== threadId && canAnswerMessageSelector(state, messageId),
  canPin: canPinMessageSelector(state, messageId),
  isPinned: isPinnedMessageSelector(state, messageId),
  canEdit: canEditMessageSelector(state, messageId),
  canDelete: canDeleteMessageSelector(state, messageId),
});
