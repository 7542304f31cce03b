import type { RecipientAnswer } from '@/modules/catalog/answers';
import type { WrittenReview } from '@/modules/catalogTraining/types';
import type { Attachment } from '@/modules/community/attachments';

/** What each writer holds, by its kind and the id of what it is about. */
export interface Drafts {
  /** On a step. */
  [comment: `comment ${number}`]: string;
  /** To a comment. */
  [reply: `reply ${number}`]: string;
  /** Of a course, as are the others. */
  [review: `review ${number}`]: WrittenReview;
  [mail: `mail ${number}`]: { recipients: RecipientAnswer[]; subject: string; content: string };
  /** For the community. */
  [message: `message ${number}`]: string;
  /** In the community, to a talk or to one of its messages. */
  [text: `text to ${'talk' | 'thread'} ${number}`]: string;
  /** The answers to a step's questions lie beside them: this tells that they were neither sent nor withdrawn. */
  [run: `run ${number}`]: { isUnsent: true };
}

/** The files that go with such a text. Their uploads end with the app, and so do they. */
export interface FileDrafts {
  [files: `files to ${'talk' | 'thread'} ${number}`]: Attachment[];
}

export type AnyDrafts = Drafts & FileDrafts;
export type DraftName = keyof AnyDrafts;
