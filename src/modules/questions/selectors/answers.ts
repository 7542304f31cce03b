import { createSelector } from '@reduxjs/toolkit';
import { ownRecordsSelector } from '@/modules/outbox/selectors';
import { getOriginalQuestions, hasQuestions } from '@/modules/steps/readers';
import { holdsAnswersTo, stepContentSelector } from '@/modules/steps/selectors/record';
import type { StepContent } from '@/modules/steps/types';
import type { RootState } from '@/store/current';
import { deepEqual } from '@/utils/deepEqual';
import { getOwn } from '@/utils/records';
import { isSameTyping } from '@/utils/typedText';
import { isQuestionAnswered } from '../answered';
import { QuestionStatus, QuestionType } from '../constants';
import { formattersList, type SentFields } from '../formatters';
import type { AnswerValues, QuestionAnswerEntry, QuestionRecord, StepAnswers, QuestionType as Type } from '../types';
import { getValue } from '../values';
import type { ShownQuestion } from './shown';

export interface SentAnswer extends SentFields {
  id: number;
  type: Type;
  questionreopened: 0 | 1;
  questionCorrected: 0 | 1;
}

interface StepOfQuestions {
  stepId: number;
}

export const answersSelector = (state: RootState, stepId: number): StepAnswers | undefined =>
  state.quizz_answers[stepId];

/** Of a run that the end of the app has cut off, or that was left as it had begun. */
export const unsentAnswersSelector = (state: RootState, stepId: number): StepAnswers | undefined =>
  state.drafts[`run ${stepId}`] && answersSelector(state, stepId);

export const answerSelector = (
  state: RootState,
  stepId: number,
  questionanswerId: number,
): QuestionAnswerEntry | undefined => answersSelector(state, stepId)?.[questionanswerId];

const entryOf = (state: RootState, { content }: Pick<ShownQuestion, 'content'>) =>
  answerSelector(state, content.idStep, content.questionanswerId);

/** What the learner has answered so far. The question's kind tells what that is. */
export const answerGenerator =
  <Kind extends Type>() =>
  (state: RootState, question: Pick<ShownQuestion, 'content'>): AnswerValues[Kind] | undefined =>
    getValue<Kind>(entryOf(state, question));

/** The files that belong to an open question of an exam. */
export const answerAttachmentsGenerator = () =>
  createSelector(
    entryOf,
    (_: RootState, { type }: Pick<ShownQuestion, 'content' | 'type'>) => type,
    (entry, type) => (type === 'exam' ? { video: entry?.video, document: entry?.document } : undefined),
  );

/** Whether a file is on its way to the platform. Without it the answer would go alone. */
export const isUploadingSelector = (state: RootState, stepId: number): boolean =>
  Object.values(answersSelector(state, stepId) ?? {}).some((entry) =>
    [entry?.video, entry?.document].some((file) => file?.isLoading && file.fileName),
  );

/**
 * Also a question that nobody has answered has a status, as if it had been answered wrongly, or rightly. Only where a
 * corrector has sent some questions back does it tell that the others are done.
 */
const tellsWhatIsDone = (content: StepContent): boolean =>
  hasQuestions(content) && (Boolean(content.reopened) || content.correction === undefined);

const DONE: unknown[] = [QuestionStatus.Success, QuestionStatus.Incorrect];

const countBlanks = ({ questionBits = [] }: QuestionRecord): number => Math.max(questionBits.length - 1, 0);

/** Without the words that find no blank. */
const withPlacesForAllWords = (question: QuestionRecord): QuestionRecord =>
  question.questionType === QuestionType.DragTheWords
    ? { ...question, questionTags: question.questionTags?.slice(0, countBlanks(question)) }
    : question;

/** Whether each question of the step is answered, and has to be. */
export const answeredQuestionsStatusSelector = createSelector(
  (state: RootState, { stepId }: StepOfQuestions) => stepContentSelector(state, stepId),
  (state: RootState, { stepId }: StepOfQuestions) => answersSelector(state, stepId),
  (content, answers) =>
    (getOriginalQuestions(content) ?? []).map((question) => ({
      isMandatory: Boolean(question.questionanswerMandatory),
      isAnswered:
        (content && tellsWhatIsDone(content) && DONE.includes(question.status)) ||
        isQuestionAnswered(
          question.questionType,
          answers?.[question.questionanswerId],
          withPlacesForAllWords(question),
        ),
    })),
);

export function firstUnansweredMandatoryQuestionIndexSelector(
  state: RootState,
  step: StepOfQuestions,
): number | undefined {
  const index = answeredQuestionsStatusSelector(state, step).findIndex(
    ({ isMandatory, isAnswered }) => isMandatory && !isAnswered,
  );
  return index < 0 ? undefined : index;
}

export const nbAnsweredQuestionsGenerator = () =>
  createSelector(answeredQuestionsStatusSelector, (questions) => ({
    nbAnswered: questions.filter(({ isAnswered }) => isAnswered).length,
    nbQuestions: questions.length,
  }));

/** The platform compares letter by letter, and phones write apostrophes of their own. */
function spellAsExpected({ correctAnswers }: QuestionRecord, blank: number, text: string): string {
  const accepted = [correctAnswers?.[blank] ?? []].flat().map(String);
  const expected = accepted.find((other) => isSameTyping(other, text));
  // It can have spaces that nobody types, and that count as wrong in an answer.
  return expected?.trim().replace(/\s+/g, ' ') ?? text;
}

function formatFields<Kind extends Type>(kind: Kind, question: QuestionRecord, entry: QuestionAnswerEntry) {
  const fields = getOwn(formattersList, kind)?.(getValue<Kind>(entry), entry.video, entry.document);
  if (kind === QuestionType.FillInTheBlanks) {
    const answersArr = fields?.answersArr?.map((text, blank) => spellAsExpected(question, blank, text));
    return { ...fields, answersArr };
  }
  if (kind !== QuestionType.DragTheWords) return fields;
  // With more words than blanks, some of those that were not used would come along.
  return { ...fields, answersArr: fields?.answersArr?.slice(0, countBlanks(question)) };
}

function formatAnswer(question: QuestionRecord, entry: QuestionAnswerEntry | undefined): SentAnswer[] {
  const { questionanswerId: id, questionType: type, status } = question;
  const fields = entry && formatFields(type, question, entry);
  if (!fields) return [];
  const questionreopened = status === QuestionStatus.Reopened ? 1 : 0;
  const questionCorrected = status === QuestionStatus.Success ? 1 : 0;
  return [{ id, type, questionreopened, questionCorrected, ...fields }];
}

/** What the platform is sent of a step's answers. */
export const formattedAnswersSelector = createSelector(
  stepContentSelector,
  answersSelector,
  (content, answers = {}): SentAnswer[] =>
    (getOriginalQuestions(content) ?? []).flatMap((question) =>
      formatAnswer(question, answers[question.questionanswerId]),
    ),
);

/** Whether the outbox holds the step's answers as they are now. */
export const isHandedInSelector = (state: RootState, stepId: number): boolean =>
  !isUploadingSelector(state, stepId) &&
  ownRecordsSelector(state).some(
    (record) =>
      holdsAnswersTo(record, stepId) &&
      record.status !== 'refused' &&
      'answers' in record.content &&
      deepEqual(record.content.answers, formattedAnswersSelector(state, stepId)),
  );

/** Whether a run that began with these answers has others by now, which exist nowhere else. */
export function hasUnsentAnswersSelector(state: RootState, stepId: number, atStart: SentAnswer[]): boolean {
  if (isUploadingSelector(state, stepId)) return true;
  return !deepEqual(formattedAnswersSelector(state, stepId), atStart) && !isHandedInSelector(state, stepId);
}
