import { createSelector } from '@reduxjs/toolkit';
import { formatTrainingForCard } from '@/modules/dashboard/selectors';
import type { QuestionRecord } from '@/modules/questions/types';
import type { RootState } from '@/store/current';
import { AnswerState } from './constants';
import { formatResultsChartToBoost } from './formatters';
import { canSubmit } from './submitting';
import type { IdList } from './types';

const boostSelector = ({ boost }: RootState) => boost;

const toList = <Item>({ list = [], items = {} }: IdList<Item>): Item[] => list.flatMap((id) => items[id] ?? []);

// What can be boosted.

const trainingsToBoostSelector = (state: RootState) => boostSelector(state).trainings;
export const totalTrainingsToBoostSelector = (state: RootState) => boostSelector(state).totalTrainingsToBoost;
export const trainingsToBoostListSelector = createSelector(trainingsToBoostSelector, toList);

const currentPageSelector = (state: RootState): number => boostSelector(state).currentTrainingsPage || 1;
export const nextPageSelector = (state: RootState): number => currentPageSelector(state) + 1;

const learningPathsToBoostSelector = (state: RootState) => boostSelector(state).learningPaths;
export const learningPathsToBoostListSelector = createSelector(learningPathsToBoostSelector, toList);
export const totalLearningPathsToBoostSelector = (state: RootState): number =>
  learningPathsToBoostSelector(state).list?.length ?? 0;

/** Also one that has left the list. */
export const getPathByIdGenerator = (state: RootState, id: number) => learningPathsToBoostSelector(state).items?.[id];

const topTrainingsToBoostSelector = (state: RootState) => boostSelector(state).topTrainingsToBoost;
export const topTrainingsToBoostListSelector = createSelector(topTrainingsToBoostSelector, toList);

export const lastFetchDateSelector = (state: RootState) => boostSelector(state).lastFetchDate;
/** The search that all these lists answer. */
export const searchValueSelector = (state: RootState) => boostSelector(state).searchValue;

/** The course as the cards of courses show it, if it is among those that are held. */
export const boostTrainingInfoByIdGenerator = (trainingId: number) =>
  createSelector(
    trainingsToBoostSelector,
    bestScoresSelector,
    ({ list = [], items }, { [trainingId]: newestScore }) => {
      const training = list.includes(trainingId) && items?.[trainingId];
      if (!training) return null;
      const { title, type, trainingProgress: progress, imgUrl: image, trainingDuration, bestScore } = training;
      // The lists are older than the last run.
      const score = newestScore ?? bestScore;
      const card = { title, type, progress, image, educationalTime: trainingDuration, score };
      return formatTrainingForCard(card, trainingId);
    },
  );

// The run.

export const runSelector = (state: RootState) => boostSelector(state).run;
export const storedRunsSelector = (state: RootState) => boostSelector(state).storedRuns;
export const bestScoresSelector = (state: RootState) => boostSelector(state).bestScores;
export const numOfFinishedBoostSelector = (state: RootState) => boostSelector(state).numOfFinishedBoost;
export const boostInitialTimeSelector = (state: RootState): number => boostSelector(state).initialTime || 5;
export const hasMoreQuestionsToBoostSelector = (state: RootState) => boostSelector(state).hasMoreQuestionsToBoost;
export const boostResultsSelector = (state: RootState) => boostSelector(state).boostResults;

export const boostQuestionsSelector = (state: RootState) => boostSelector(state).boostQuestions;
const boostQuestionsListSelector = createSelector(boostQuestionsSelector, toList);
export const totalBoostQuestionsSelector = (state: RootState): number =>
  boostQuestionsSelector(state).list?.length ?? 0;

export const boostAnswersSelector = (state: RootState) => boostSelector(state).boostAnswers;
const boostAnswersListSelector = createSelector(boostAnswersSelector, toList);

export const currentQuestionIndexSelector = (state: RootState) => boostSelector(state).currentBoostQuestionIndex;

export const currentQuestionSelector = (state: RootState): QuestionRecord | undefined =>
  boostQuestionsListSelector(state)[currentQuestionIndexSelector(state)];

/** What the learner has given to the question on the screen. */
export const currentAnswerSelector = (state: RootState) => {
  const question = currentQuestionSelector(state);
  return question && boostAnswersSelector(state).items?.[question.questionanswerId];
};

/** In percent of all questions of the run, answered or not. */
export const boostScoreSelector = createSelector(
  boostAnswersListSelector,
  totalBoostQuestionsSelector,
  (answers, questions): number => {
    const right = answers.filter(({ state }) => state === AnswerState.Success).length;
    return questions > 0 ? Math.floor((100 * right) / questions) : 0;
  },
);

export const currentBoostQuestionCanBeSubmittedSelector = createSelector(
  currentQuestionSelector,
  currentAnswerSelector,
  (question, answer): boolean =>
    question !== undefined && canSubmit(question.questionType, question, answer?.responseuser),
);

/** The answers go as the results come. What this reads of them stays as it was. */
export function untilResults<Result>(selector: (state: RootState) => Result) {
  let last: Result | undefined;
  return (state: RootState): Result | undefined => {
    if (boostResultsSelector(state).results === undefined) last = selector(state);
    return last;
  };
}

export const boostScoresSelector = createSelector(boostResultsSelector, ({ results }) =>
  formatResultsChartToBoost(results),
);
