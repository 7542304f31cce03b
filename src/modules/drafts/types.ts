import type { RecipientAnswer } from '@/modules/catalog/answers';
import type { WrittenReview } from '@/modules/catalogTraining/types';
import type { Attachment } from '@/modules/community/attachments';
import type { AnswersState } from '@/modules/questions/types';

/** What `dropDraft` takes. */
export interface HeldDraft {
  name: DraftName;
  draft: AnyDrafts[DraftName];
}

/** What has left a writer, as long as nobody knows whether it has arrived. */
export interface OpenTry {
  /** The text as HTML, and the ids of the files that go with it. */
  words: readonly (string | number)[];
  /** All that the writer held. */
  drafts: readonly HeldDraft[];
  /** The highest id that stood there before. What has been said since has a higher one. */
  newest: number;
  /** Until then, in milliseconds, it may still be on its way. */
  end: number;
}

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
  /** The new words of a message there, from the press on "Save" until the platform has them, and the former ones: HTML. */
  [edit: `edit ${number}`]: { written: string; former: string };
  /** From a writer of that name. */
  [sent: `sent ${'comment' | 'reply' | 'text to talk' | 'text to thread'} ${number}`]: OpenTry;
  /** The answers to a step's questions lie beside them: this tells that they were neither sent nor withdrawn. */
  [run: `run ${number}`]: { isUnsent: true };
}

/** The files that go with such a text. Their uploads end with the app, and so do they. */
export interface FileDrafts {
  [files: `files to ${'talk' | 'thread'} ${number}`]: Attachment[];
}

/** What a session leaves that ends by itself. */
export interface LeftDrafts {
  drafts: Drafts;
  /** To the steps with a run among them. */
  answers: AnswersState;
}

export type AnyDrafts = Drafts & FileDrafts;
export type DraftName = keyof AnyDrafts;
