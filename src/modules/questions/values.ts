import type { AnswerValues, QuestionAnswerEntry, QuestionType } from './types';

/** A question never changes its kind, so what is kept for it is an answer of that kind. */
export const getValue = <Kind extends QuestionType>(entry: QuestionAnswerEntry | undefined) =>
  entry?.value as AnswerValues[Kind] | undefined;
