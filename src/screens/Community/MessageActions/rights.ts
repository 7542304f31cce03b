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
import type { TalkPlace } from '@/modules/community/types';
import type { WrittenPlace } from '@/modules/community/writing';
import type { RootState } from '@/store/current';

/** Where a message is shown: in its talk, or among the answers to another one. */
export type MessagePlace = TalkPlace & WrittenPlace;

/** What the platform lets the user do with a message. It also tells rights on a deleted one, and refuses what they allow. */
export function rightsSelector(state: RootState, messageId: number, { talkId, entityId, threadId }: MessagePlace) {
  const isThere = !messageSelector(state, messageId).disabled;
  return {
    canReact: isThere && canReactSelector(state, talkId),
    canWriteToAuthor:
      canSendDirectMessageSelector(state, entityId) && canSendDirectMessageToUserSelector(state, messageId, entityId),
    canAnswer: isThere && messageId !== threadId && canAnswerMessageSelector(state, messageId),
    canPin: isThere && canPinMessageSelector(state, messageId),
    isPinned: isPinnedMessageSelector(state, messageId),
    canEdit: isThere && canEditMessageSelector(state, messageId),
    canDelete: canDeleteMessageSelector(state, messageId),
  };
}
