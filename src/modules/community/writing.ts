import type { Drafts, FileDrafts, HeldDraft } from '@/modules/drafts/types';
import { flagSelector } from '@/modules/flags/selectors';
import type { RootState } from '@/store/current';
import type { Attachment } from './attachments';
import { getTalkFlagKey, getThreadFlagKey } from './flagKeys';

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

/** The text that is on its way. One with files waits behind a loader. */
export const pendingTextSelector = (state: RootState, place: WrittenPlace): string | undefined =>
  isPostingSelector(state, place) && attachmentsSelector(state, place).length === 0
    ? state.drafts[getTextDraft(place)]
    : undefined;

export const isPostingWithFilesSelector = (state: RootState, place: WrittenPlace): boolean =>
  isPostingSelector(state, place) && attachmentsSelector(state, place).length > 0;
