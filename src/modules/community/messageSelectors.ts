import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { getTrainingTypeByKey } from '@/modules/catalog/trainingTypes';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { userIdSelector } from '@/modules/profile/selectors';
import type { RootState } from '@/store/current';
import { readEntry } from '@/utils/parts';
import { shallowEqual } from '@/utils/shallowEqual';
import { TimeHelper } from '@/utils/TimeHelper';
import { isDirectMessage } from './directTalks';
import { talkSelector } from './placeSelectors';
import type { MessageFile, MessageList, MessageReaction, ReceivedId, StoredMessage, TrainingShare } from './types';

// Messages, their lists, and what may be done there.

/** A message as it is shown. */
export interface ShownMessage extends Omit<StoredMessage, 'files' | 'answeredMessage'> {
  messageId: number;
  /** HTML. */
  message?: string;
  /** With its kind in the user's language. */
  training?: TrainingShare | null;
  isPinned: boolean;
  isEdited: boolean;
  files: MessageFile[];
  /** Only in a thread. */
  answeredMessage?: ShownMessage & { isRemoved?: true };
}

const toTraining = (training: TrainingShare | null | undefined): TrainingShare | undefined =>
  training ? { ...training, type: getTrainingTypeByKey(training.type) } : undefined;

/** The same for the same message, whatever has come beside it: only a new one is drawn. */
const toShown = weakMapMemoize((stored: StoredMessage, messageId: number, _locale: string): ShownMessage => {
  const { answeredMessage: _answered, ...message } = stored;
  return {
    ...message,
    messageId,
    date: stored.date ? TimeHelper.formatDate(stored.date) : undefined,
    message: stored.content,
    training: toTraining(stored.training),
    isPinned: Boolean(stored.isPinned),
    isEdited: Boolean(stored.updatedate),
    // Their ids are the keys, which stand in ascending order.
    files: Object.values(stored.files ?? {}),
  };
});

const toShownInThread = weakMapMemoize((stored: StoredMessage, messageId: number, locale: string): ShownMessage => {
  const { answeredMessage, answeredMessageId = 0 } = stored;
  return {
    ...toShown(stored, messageId, locale),
    answeredMessage: answeredMessage ? toShown(answeredMessage, answeredMessageId, locale) : undefined,
  };
});

export const messagesSelector = ({ community }: RootState) => community.messages;

export const threadsSelector = ({ community }: RootState) => community.threads;

export const allReactionsSelector = ({ community }: RootState) => community.allReactions;

const NO_THREAD: Partial<MessageList> = {};

export const threadSelector = (state: RootState, threadId: number): Partial<MessageList> =>
  threadsSelector(state).items[threadId] ?? NO_THREAD;

export const pinnedSelector = (state: RootState, talkId: number) => talkSelector(state, talkId)?.pinnedMessages;

/** As it is held. */
export const storedMessageSelector = (state: RootState, messageId: number): StoredMessage | undefined =>
  readEntry(messagesSelector(state).items, messageId);

const NO_MESSAGE: Partial<ShownMessage> = {};

export function messageSelector(state: RootState, messageId: number): Partial<ShownMessage> {
  const stored = storedMessageSelector(state, messageId);
  return stored ? toShown(stored, messageId, currentLocaleSelector(state)) : NO_MESSAGE;
}

type ListSelector<Props> = (state: RootState, props: Props) => number[] | undefined;

/** The messages of a place, as far as they are held. The list stays the same while nothing in it changes. */
const createListSelector = <Props>(listSelector: ListSelector<Props>, show: typeof toShown, isThread: boolean) =>
  createSelector(
    [listSelector, messagesSelector, currentLocaleSelector],
    (ids = [], { items }, locale) => {
      const messages = ids.flatMap((id) => {
        const stored = readEntry(items, id);
        return stored && (isThread || !stored.answeredMessageId) ? [show(stored, id, locale)] : [];
      });
      return isThread ? messages : messages.reverse();
    },
    { memoizeOptions: { resultEqualityCheck: shallowEqual } },
  );

interface OfTalk {
  talkId: number;
}

/** Without answers, the newest first. */
export const messagesGenerator = () =>
  createListSelector((state, { talkId }: OfTalk) => talkSelector(state, talkId)?.messages, toShown, false);

/** The same of those that are pinned. */
export const pinnedMessagesGenerator = () =>
  createListSelector((state, { talkId }: OfTalk) => pinnedSelector(state, talkId)?.messages, toShown, false);

/** The oldest first, each with the message that it answers. */
export const threadMessagesGenerator = () =>
  createListSelector(
    (state, { threadId }: { threadId: number }) => threadSelector(state, threadId).messages,
    toShownInThread,
    true,
  );

// When something was fetched, in milliseconds, and the oldest message that is held: an older page begins there.

export const talkLastFetchDateSelector = (state: RootState, talkId: number) =>
  talkSelector(state, talkId)?.lastFetchDate ?? null;

export const threadLastFetchDateSelector = (state: RootState, threadId: number) =>
  threadSelector(state, threadId).lastFetchDate ?? null;

export const pinnedLastFetchDateSelector = (state: RootState, talkId: number) =>
  pinnedSelector(state, talkId)?.lastFetchDate ?? null;

export const getNumTalkPinnedMessagesSelector = (state: RootState, talkId: number) =>
  talkSelector(state, talkId)?.numTalkPinnedMessages ?? 0;

/** A page of the talk was stored, which can be shown at once. */
export const getTalkCachedGenerator = (talkId: number) => (state: RootState) =>
  talkSelector(state, talkId)?.isCached ?? false;

// What the user may do.

export const canPostMessageSelector = (state: RootState, talkId: number) =>
  Boolean(talkSelector(state, talkId)?.canPostMessage);

export const threadCanPostMessageSelector = (state: RootState, threadId: number) =>
  Boolean(threadSelector(state, threadId).canPostMessage);

export const canReactSelector = (state: RootState, talkId: number) =>
  Boolean(talkSelector(state, talkId)?.canReactMessageOnSelectedTalk);

export const canEditMessageSelector = (state: RootState, messageId: number) =>
  Boolean(storedMessageSelector(state, messageId)?.canEditMessage);

export const canPinMessageSelector = (state: RootState, messageId: number) =>
  Boolean(storedMessageSelector(state, messageId)?.canPinMessage);

export const canAnswerMessageSelector = (state: RootState, messageId: number) =>
  Boolean(storedMessageSelector(state, messageId)?.canAnswerMessage);

export function canDeleteMessageSelector(state: RootState, messageId: number): boolean {
  const message = storedMessageSelector(state, messageId);
  return Boolean(message?.canDeleteMessage && !message.disabled);
}

/** Nobody writes to themselves, nor to somebody in whose direct talk they are. */
export const canSendDirectMessageToUserSelector = (state: RootState, messageId: number, entityId: ReceivedId) =>
  !isDirectMessage(entityId) &&
  Number(storedMessageSelector(state, messageId)?.iduser) !== Number(userIdSelector(state));

export const isPinnedMessageSelector = (state: RootState, messageId: number) =>
  Boolean(storedMessageSelector(state, messageId)?.isPinned);

/** HTML. */
export const messageContentSelector = (state: RootState, messageId: number) =>
  storedMessageSelector(state, messageId)?.content ?? '';

const NO_FILES: MessageFile[] = [];

export const filesSelector = (state: RootState, messageId: number) =>
  messageSelector(state, messageId).files ?? NO_FILES;

/** With the user before all others who have reacted so. */
function withUserFirst(reaction: MessageReaction, userId: ReceivedId | null): MessageReaction {
  const { reacted, reactionsUsers = [] } = reaction;
  if (!reacted) return reaction;
  const isUser = ({ id }: { id: ReceivedId }) => Number(id) === Number(userId);
  return {
    ...reaction,
    reactionsUsers: [...reactionsUsers.filter(isUser), ...reactionsUsers.filter((user) => !isUser(user))],
  };
}

/** The reactions that somebody has made. */
export const usersReactionsGenerator = (messageId: number | undefined) =>
  createSelector(
    (state: RootState) => (messageId ? storedMessageSelector(state, messageId)?.usersReactions : undefined),
    userIdSelector,
    (reactions, userId) =>
      reactions?.list.flatMap((id) => {
        const reaction = reactions.items[id];
        return reaction?.nbReactions ? [withUserFirst(reaction, userId)] : [];
      }),
  );
