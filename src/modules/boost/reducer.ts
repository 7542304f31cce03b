import { createReducer } from '@reduxjs/toolkit';
import { merge } from '@/utils/merge';
import {
  clearLastBoostInformation,
  noteStoredBoost,
  storeBoostAnswer,
  storeBoostAnswerResponseState,
  storeBoostData,
  storeBoostQuestionsData,
  storeBoostResults,
  storeMoreBoostQuestions,
  storeMoreTrainingsToBoost,
  storeTrainingsPath,
  updateCurrentQuestionIndex,
} from './actions';
import type { BoostAnswer, BoostState, IdList } from './types';

const NO_RUN = {
  boostQuestions: {},
  hasMoreQuestionsToBoost: false,
  boostAnswers: {},
  boostResults: {},
  currentBoostQuestionIndex: 0,
} satisfies Partial<BoostState>;

export const INITIAL_STATE: BoostState = {
  trainings: {},
  totalTrainingsToBoost: 0,
  currentTrainingsPage: 1,
  learningPaths: {},
  topTrainingsToBoost: {},
  lastFetchDate: null,
  ...NO_RUN,
  numOfFinishedBoost: 0,
  run: 0,
  storedRuns: 0,
  bestScores: {},
};

/** What is held stays in its place, with what was received over it. */
function addItems<Item>(held: IdList<Item>, { items = {} }: IdList<Item>): void {
  held.items = merge(held.items ?? {}, items);
}

/** An id stands once in the list, at the place of its first answer. */
function putAnswer({ boostAnswers }: BoostState, id: number, answer: BoostAnswer): void {
  const { list = [], items } = boostAnswers;
  if (!list.includes(id)) boostAnswers.list = [...list, id];
  boostAnswers.items = { ...items, [id]: answer };
}

export const boostReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeBoostData, (state, { payload: { learningPaths, ...lists } }) => {
      Object.assign(state, lists);
      state.learningPaths.list = learningPaths.list;
      // One of them may be open, and not be among those that were found now. Its courses stay.
      addItems(state.learningPaths, learningPaths);
    })
    .addCase(storeMoreTrainingsToBoost, (state, { payload: { trainings, ...page } }) => {
      Object.assign(state, page);
      state.trainings.list = [...(state.trainings.list ?? []), ...(trainings.list ?? [])];
      addItems(state.trainings, trainings);
    })
    .addCase(storeTrainingsPath, ({ learningPaths }, { payload: { pathId, ...courses } }) => {
      const path = learningPaths.items?.[pathId];
      if (path) Object.assign(path, courses);
    })
    .addCase(storeBoostQuestionsData, (state, { payload }) => {
      Object.assign(state, payload);
    })
    .addCase(storeMoreBoostQuestions, (state, { payload: { boostQuestions, hasMoreQuestionsToBoost } }) => {
      state.boostQuestions.list = boostQuestions.list ?? state.boostQuestions.list ?? [];
      addItems(state.boostQuestions, boostQuestions);
      state.hasMoreQuestionsToBoost = hasMoreQuestionsToBoost;
      state.currentBoostQuestionIndex += 1;
    })
    // What is changed has no verdict any more.
    .addCase(storeBoostAnswer, (state, { payload: { answerId, value } }) =>
      putAnswer(state, answerId, { responseuser: value }),
    )
    .addCase(storeBoostAnswerResponseState, (state, { payload: { questionanswerId: id, state: verdict } }) =>
      putAnswer(state, id, { ...state.boostAnswers.items?.[id], state: verdict }),
    )
    .addCase(storeBoostResults, (state, { payload: { results, numOfFinishedBoost } }) => {
      Object.assign(state, { numOfFinishedBoost, boostResults: results, boostAnswers: NO_RUN.boostAnswers });
    })
    .addCase(noteStoredBoost, (state, { payload: { trainingId, highestScore } }) => {
      state.storedRuns += 1;
      state.bestScores[trainingId] = highestScore;
    })
    .addCase(clearLastBoostInformation, (state) => {
      Object.assign(state, NO_RUN, { run: state.run + 1 });
    })
    .addCase(updateCurrentQuestionIndex, (state, { payload }) => {
      state.currentBoostQuestionIndex = payload.newBoostCurrentQuestionIndex;
    }),
);
