import { createSelector } from '@reduxjs/toolkit';
import { t } from '@/i18n/i18n';
import type { RootState } from '@/store/current';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { TimeHelper } from '@/utils/TimeHelper';
import {
  EvaluationQuestionTypes,
  OPEN_QUESTION_INITIAL_VALUE,
  POLL_INITIAL_VALUE,
  RATING_INITIAL_VALUE,
} from './constants';
import type { EvaluationAnswerValue, EvaluationQuestionRecord, PendingEvaluationItem } from './types';

/** The inputs of a view that belongs to an evaluation. */
export interface EvaluationView {
  route?: { params?: { evaluationId?: number } };
  evaluationId?: number;
}

interface QuestionPlace {
  evaluationId: number;
  /** From 0. */
  position: number;
}

interface QuestionView {
  evaluationId: number;
  /** Of the question. */
  id: number;
  type: string;
}

const INITIAL_VALUES = new Map<string, EvaluationAnswerValue>([
  [EvaluationQuestionTypes.Evaluation, RATING_INITIAL_VALUE],
  [EvaluationQuestionTypes.Survey, POLL_INITIAL_VALUE],
  [EvaluationQuestionTypes.Openchoice, OPEN_QUESTION_INITIAL_VALUE],
]);

/** What counts as no answer yet. Nothing for a kind that this version does not know. */
export const getInitialValue = (type: string): EvaluationAnswerValue | undefined => INITIAL_VALUES.get(type);

const getEvaluationId = (props: EvaluationView): number | undefined =>
  props.evaluationId ?? NavigationService.getParam(props, 'evaluationId');

export const evaluationSelector = ({ evaluations }: RootState, id: number) => evaluations.items[id];

export const evaluationLastFetchDateSelector = (state: RootState, id: number): number | null =>
  evaluationSelector(state, id)?.lastFetchDate ?? null;

export const pendingEvaluationsLastFetchDateSelector = ({ evaluations }: RootState): number | null =>
  evaluations.lastFetchDate;

export const pendingEvaluationsSelector = createSelector(
  ({ evaluations }: RootState) => evaluations.list,
  ({ evaluations }: RootState) => evaluations.items,
  (list, items): PendingEvaluationItem[] =>
    list.map((evaluationId) => {
      const { date, name = '', trainingName = '', type } = items[evaluationId] ?? {};
      return {
        evaluationId,
        date: TimeHelper.formatDate(date, t('date_day_format')),
        name,
        trainingName,
        type: t(`${type}_evaluation`, { defaultValue: '' }),
      };
    }),
);

export const answersEvaluationSelector = ({ evaluations }: RootState, evaluationId: number) =>
  evaluations.answers[evaluationId];

export function evaluationByPropsSelector(state: RootState, props: EvaluationView) {
  const id = getEvaluationId(props);
  return id === undefined ? undefined : evaluationSelector(state, id);
}

export function answersByPropsSelector(state: RootState, props: EvaluationView) {
  const id = getEvaluationId(props);
  return id === undefined ? undefined : answersEvaluationSelector(state, id);
}

export const evaluationQuestionSelector = (
  state: RootState,
  { evaluationId, position }: QuestionPlace,
): EvaluationQuestionRecord | undefined => evaluationSelector(state, evaluationId)?.questions?.[position];

export const answerByPropSelector = (
  state: RootState,
  { evaluationId, id }: Pick<QuestionView, 'evaluationId' | 'id'>,
): EvaluationAnswerValue | undefined => answersEvaluationSelector(state, evaluationId)?.[id];

/** Nothing before the questions have been fetched. */
export const evaluationSummaryGenerator = () =>
  createSelector(
    evaluationByPropsSelector,
    (_: RootState, props: EvaluationView) => getEvaluationId(props),
    (evaluation, id) => {
      if (!evaluation?.lastFetchDate) return undefined;
      const { name: title, trainingName: subtitle, questions = [], isCorrected } = evaluation;
      return { id, title, subtitle, questionsNb: questions.length, isCorrected };
    },
  );

const NO_QUESTIONS: EvaluationQuestionRecord[] = [];

const questionsByPropsSelector = (state: RootState, props: EvaluationView) =>
  evaluationByPropsSelector(state, props)?.questions ?? NO_QUESTIONS;

export const questionsListGenerator = () =>
  createSelector(questionsByPropsSelector, (questions) =>
    questions.map(({ id, type, isMandatory }) => ({ id, type, isMandatory: Boolean(isMandatory) })),
  );

export const questionContentGenerator = () => (state: RootState, place: QuestionPlace) =>
  evaluationQuestionSelector(state, place)?.question ?? '';

export const pollChoicesGenerator = () =>
  createSelector(evaluationQuestionSelector, (question) =>
    (question?.answers ?? []).map(({ answer: label = '', id: value }) => ({ label, value })),
  );

export const answerGenerator = () => (state: RootState, question: QuestionView) =>
  answerByPropSelector(state, question) || getInitialValue(question.type);

export const nbAnsweredQuestionsGenerator = () =>
  createSelector(questionsByPropsSelector, answersByPropsSelector, (questions, answers = {}) => ({
    nbAnswered: questions.filter(({ id, type }) => answers[id] !== undefined && answers[id] !== getInitialValue(type))
      .length,
    nbQuestions: questions.length,
  }));

/** What the learner has written. What came too late stands below it. */
export const openQuestionUserAnswerGenerator = () => (state: RootState, place: QuestionPlace) => {
  const { id = 0, userAnswer } = evaluationQuestionSelector(state, place) ?? {};
  const late = lateAnswerSelector(state, place.evaluationId, id);
  return [userAnswer || t('oquestion_exam_empty'), ...(late ? [t('first_one_counts'), late] : [])].join('\n\n');
};

export const pollQuestionUserAnswerGenerator = () =>
  createSelector(evaluationQuestionSelector, (question) =>
    (question?.answers ?? [])
      .filter(Boolean)
      .map(({ answer: label = '', count = 0, percent = 0 }) => ({ label, count, percent })),
  );

const STARS = [10, 9, 8, 7, 6, 5, 4, 3, 2, 1];

/** How many learners have given how many stars. */
export const ratingQuestionUserAnswerGenerator = () =>
  createSelector(evaluationQuestionSelector, (question) => {
    if (!question) return { average: 0, nbUsers: 0, distribution: [] };
    return {
      // Not by `toFixed`: 8.35 itself lies a little below its own half.
      average: Math.round((question.average ?? 0) * 10) / 10,
      nbUsers: question.count ?? 0,
      distribution: STARS.map((key) => ({
        key,
        number: question[`eval${key}`] ?? 0,
        percent: question[`percent${key}`] ?? 0,
      })),
    };
  });

const questionsSelector = (state: RootState, evaluationId: number) => questionsByPropsSelector(state, { evaluationId });

/** What the platform is sent: all questions, answered or not. */
export const postAnswersSelector = createSelector(
  questionsSelector,
  answersEvaluationSelector,
  (questions, answers = {}) => ({
    data: {
      answers: questions.map(({ id, type }) => ({ id, type, answer: answers[id] || getInitialValue(type) })),
    },
  }),
);

/** Whether the platform has the texts that were sent. Of other answers it only tells how many have given them. */
export const areTextsHeldSelector = (state: RootState, evaluationId: number): boolean => {
  const { sent = {}, questions = NO_QUESTIONS } = evaluationSelector(state, evaluationId) ?? {};
  return questions.every(
    ({ id, type, userAnswer }) =>
      type !== EvaluationQuestionTypes.Openchoice || HtmlHelper.saysSame(userAnswer ?? '', sent[id] ?? ''),
  );
};

/** What the learner has changed since the platform took their answers. */
const lateAnswerSelector = (state: RootState, evaluationId: number, questionId: number) => {
  const { sent, isCorrected } = evaluationSelector(state, evaluationId) ?? {};
  const answer = answersEvaluationSelector(state, evaluationId)?.[questionId];
  return isCorrected && sent && answer !== sent[questionId] ? answer : undefined;
};

export const hasLateAnswersSelector = (state: RootState, evaluationId: number): boolean =>
  questionsSelector(state, evaluationId).some(({ id }) => lateAnswerSelector(state, evaluationId, id) !== undefined);

export const answeredQuestionsStatusSelector = createSelector(
  (state: RootState, { evaluationId }: Pick<QuestionView, 'evaluationId'>) => questionsSelector(state, evaluationId),
  (state: RootState, { evaluationId }: Pick<QuestionView, 'evaluationId'>) =>
    answersEvaluationSelector(state, evaluationId),
  (questions, answers = {}) =>
    questions.map(({ id, isMandatory }) => ({
      isAnswered: Boolean(answers[id]),
      isMandatory: Boolean(isMandatory),
    })),
);

export function firstUnansweredMandatoryQuestionIndexSelector(
  state: RootState,
  evaluation: Pick<QuestionView, 'evaluationId'>,
): number | undefined {
  const index = answeredQuestionsStatusSelector(state, evaluation).findIndex(
    ({ isMandatory, isAnswered }) => isMandatory && !isAnswered,
  );
  return index < 0 ? undefined : index;
}
