/*
 * Holds the rules by which presses change a form, as pure functions that return a new form and
 * leave the old one untouched. The form starts empty, passes through answerQuestion with each
 * press and is flattened for logging at the end. The kind of the pressed value picks the rule: a
 * list replaces the former one, a string can be taken back, and a number may empty the lists of
 * other questions.
 */
import type { EventProperties } from '@/services/analytics/types';
import { findReasons } from './reasons';
import type { Answer, FeedbackForm, FeedbackQuestion } from './types';

const NO_COMMENT = { comment: '', isTester: false } as const;

/**
 * Copies just these two fields, so that the render functions of pages stay out of the state.
 */
export const createForm = (questions: readonly FeedbackQuestion[]): FeedbackForm => ({
  questions: questions.map(({ key, answer }) => ({ key, answer })),
  ...NO_COMMENT,
});

export const isAnswered = ({ answer }: FeedbackQuestion): boolean =>
  Array.isArray(answer) ? answer.length > 0 : answer !== null;

/**
 * The answer becomes an empty list and not null, because the list marks a question with several
 * options. Single answers pass unchanged.
 */
const withoutChoices = (question: FeedbackQuestion): FeedbackQuestion =>
  Array.isArray(question.answer) ? { ...question, answer: [] } : question;

/** The form after a press on an answer. */
export function answerQuestion(form: FeedbackForm, step: number, pressed: Answer, clearsComment = false): FeedbackForm {
  const former = form.questions[step]?.answer ?? null;
  const withAnswer = (answer: FeedbackQuestion['answer']): FeedbackForm => ({
    ...form,
    questions: form.questions.map((question, index) => (index === step ? { ...question, answer } : question)),
  });

  // NO_COMMENT is spread last to win over the old comment. For a list with entries the spread gets
  // false and adds nothing.
  if (Array.isArray(pressed)) return { ...withAnswer(pressed), ...(pressed.length === 0 && NO_COMMENT) };
  if (typeof pressed === 'string') {
    // The chosen option is taken back.
    if (pressed === former) return withAnswer(null);
    // Going straight from one option to another keeps the comment, since former is not null then.
    return { ...withAnswer(pressed), ...(former === null && clearsComment && NO_COMMENT) };
  }
  const rated = withAnswer(pressed);
  // Reasons of a better or a worse rating say nothing about this one.
  return findReasons(former) === findReasons(pressed)
    ? rated
    : { ...rated, questions: rated.questions.map(withoutChoices) };
}

/** What is reported of the answers. */
export const toReport = ({ questions, comment, isTester }: FeedbackForm, showBetaTester: boolean): EventProperties => ({
  ...Object.fromEntries(questions.map(({ key, answer }) => [key, answer])),
  what_could_improve: comment,
  ...(showBetaTester && { beta_testing: isTester }),
});
