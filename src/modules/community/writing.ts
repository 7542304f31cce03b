import type { Drafts, FileDrafts, HeldDraft, OpenTry } from '@/modules/drafts/types';
import { flagSelector } from '@/modules/flags/selectors';
import { userIdSelector } from '@/modules/profile/selectors';
import type { RootState } from '@/store/current';
import { HtmlHelper } from '@/utils/HtmlHelper';
import type { Attachment } from './attachments';
import { getTalkFlagKey, getThreadFlagKey } from './flagKeys';
import { messageContentSelector, storedMessageSelector, threadSelector } from './messageSelectors';
import { talkSelector } from './placeSelectors';
import type { StoredMessage } from './types';

/** Where a message goes: to a talk, or to the message whose thread this is. */
export interface WrittenPlace {
  talkId: number;
  threadId?: number;
}

type TextName = Extract<keyof Drafts, `text to ${string}`>;
type FilesName = keyof FileDrafts;

const subjectOf = ({ talkId, threadId }: WrittenPlace) =>
  threadId === undefined ? (`talk ${talkId}` as const) : (`thread ${threadId}` as const);

export const getTextDraft = (place: WrittenPlace): TextName => `text to ${subjectOf(place)}`;

export const getFilesDraft = (place: WrittenPlace): FilesName => `files to ${subjectOf(place)}`;

const getPostingFlag = ({ talkId, threadId }: WrittenPlace) =>
  threadId === undefined ? getTalkFlagKey('POST_LOADING', talkId) : getThreadFlagKey('POST_LOADING', threadId);

export const isPostingSelector = (state: RootState, place: WrittenPlace): boolean =>
  flagSelector(state, getPostingFlag(place)) === true;

const NO_FILES: Attachment[] = [];

/** As they are now, also for whoever was drawn before the last change. */
export const attachmentsSelector = ({ file_drafts }: RootState, place: WrittenPlace): Attachment[] =>
  file_drafts[getFilesDraft(place)] ?? NO_FILES;

/** All that stands in the writer of a place. */
export const writtenSelector = (state: RootState, place: WrittenPlace): HeldDraft[] => [
  { name: getTextDraft(place), draft: state.drafts[getTextDraft(place)] ?? '' },
  { name: getFilesDraft(place), draft: attachmentsSelector(state, place) },
];

/** What the editor of a message begins with: a change that was not taken, unless there has been another one since. */
export function editedTextSelector(state: RootState, messageId: number): string {
  const text = messageContentSelector(state, messageId);
  const unsaved = state.drafts[`edit ${messageId}`];
  return unsaved?.former === text ? unsaved.written : text;
}

function hasSameContent(
  { content: html, files = {} }: StoredMessage,
  [content, ...fileIds]: OpenTry['words'],
): boolean {
  const toText = (words: unknown) => HtmlHelper.stripHtmlTags(String(words));
  const hasSameFiles = Object.keys(files).length === fileIds.length && fileIds.every((id) => files[id]);
  return hasSameFiles && toText(html) === toText(content);
}

/** The user's own message that a try has brought there, if it is held. */
export function arrivedMessageSelector(
  state: RootState,
  { talkId, threadId }: WrittenPlace,
  { words, newest }: OpenTry,
): number | undefined {
  const isThread = threadId !== undefined;
  const { messages } = (isThread ? threadSelector(state, threadId) : talkSelector(state, talkId)) ?? {};
  return messages?.find((messageId) => {
    const message = messageId > newest ? storedMessageSelector(state, messageId) : undefined;
    // For a moment, a talk also has what its learner has just said in a thread.
    if (!message || (message.answeredMessageId && !isThread)) return false;
    return Number(message.iduser) === Number(userIdSelector(state)) && hasSameContent(message, words);
  });
}

/** The text that is on its way, until the list has it. One with files waits behind a loader. */
export function pendingTextSelector(state: RootState, place: WrittenPlace): string | undefined {
  if (!isPostingSelector(state, place) || attachmentsSelector(state, place).length > 0) return undefined;
  const writer = getTextDraft(place);
  const open = state.drafts[`sent ${writer}`];
  return open && arrivedMessageSelector(state, place, open) !== undefined ? undefined : state.drafts[writer];
}

export const isPostingWithFilesSelector = (state: RootState, place: WrittenPlace): boolean =>
  isPostingSelector(state, place) && attachmentsSelector(state, place).length > 0;
