import type { AnswerValues, QuestionAnswerEntry, QuestionType } from './types';

/** What is kept for a question is an answer of its kind: when an author changes that, the next run begins anew. */
export const getValue = <Kind extends QuestionType>(entry: QuestionAnswerEntry | undefined) =>
  entry?.value as AnswerValues[Kind] | undefined;
