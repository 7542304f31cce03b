import { createAction } from '@reduxjs/toolkit';
import type { AnswerValue, QuestionRecord } from '@/modules/questions/types';
import type { AnswerState, BoostPath, BoostResults, BoostTraining, IdList } from './types';

/** Loads the first page of what can be boosted. */
export const getBoostData = createAction('GET_BOOST_DATA', (searchValue = '') => ({ payload: { searchValue } }));

export const storeBoostData = createAction(
  'STORE_BOOST_DATA',
  (
    trainings: IdList<BoostTraining>,
    totalTrainingsToBoost: number,
    currentTrainingsPage: number,
    learningPaths: IdList<BoostPath>,
    topTrainingsToBoost: IdList<BoostTraining>,
    numOfFinishedBoost: number,
    lastFetchDate = Date.now(),
    searchValue?: string,
  ) => ({
    payload: {
      trainings,
      totalTrainingsToBoost,
      currentTrainingsPage,
      learningPaths,
      topTrainingsToBoost,
      numOfFinishedBoost,
      lastFetchDate,
      searchValue,
    },
  }),
);

export const loadMoreTrainingsToBoost = createAction('LOAD_MORE_TRAININGS_TO_BOOST');

export const storeMoreTrainingsToBoost = createAction(
  'STORE_MORE_TRAININGS_TO_BOOST',
  (
    trainings: IdList<BoostTraining>,
    currentTrainingsPage: number,
    totalTrainingsToBoost: number,
    lastFetchDate = Date.now(),
  ) => ({ payload: { trainings, currentTrainingsPage, totalTrainingsToBoost, lastFetchDate } }),
);

const ofPath = (pathId: number, trainingsId: number[]) => ({ payload: { pathId, trainingsId } });

export const fetchPathTrainings = createAction('FETCH_PATH_TRAININGS', ofPath);

export const refreshPathTrainings = createAction('REFRESH_PATH_TRAININGS', ofPath);

export const storeTrainingsPath = createAction(
  'STORE_TRAININGS_PATH',
  (pathId: number, trainings: BoostTraining[], nbTotal: number) => ({ payload: { pathId, trainings, nbTotal } }),
);

/** The slides were seen. With `showBoost` the learner has asked for them once more. */
export const updateOnboardingBoost = createAction('UPDATE_BOOST_ONBOARDING', (showBoost: boolean) => ({
  payload: { showBoost },
}));

/** Begins a run of so many minutes. The route that waits for it closes when there is nothing to ask. */
export const fetchBoostCreation = createAction(
  'FETCH_BOOST_CREATION',
  (trainingId: number, time: number, routeKey?: string) => ({ payload: { trainingId, time, routeKey } }),
);

export const fetchMoreQuestionsBoost = createAction('FETCH_MORE_QUESTIONS_BOOST', (trainingId: number) => ({
  payload: { trainingId },
}));

export const storeBoostAnswerResponseState = createAction(
  'STORE_BOOST_ANSWER_RESPONSE_STATE',
  (questionanswerId: number, state: AnswerState) => ({ payload: { questionanswerId, state } }),
);

export const storeBoostQuestionsData = createAction(
  'STORE_BOOST_QUESTIONS',
  (boostQuestions: IdList<QuestionRecord>, hasMoreQuestionsToBoost: boolean, initialTime: number) => ({
    payload: { boostQuestions, hasMoreQuestionsToBoost, initialTime },
  }),
);

/** Also leads on to the first of them. */
export const storeMoreBoostQuestions = createAction(
  'STORE_MORE_BOOST_QUESTIONS',
  (boostQuestions: IdList<QuestionRecord>, hasMoreQuestionsToBoost: boolean) => ({
    payload: { boostQuestions, hasMoreQuestionsToBoost },
  }),
);

/** Takes what the views of questions give: `answerId` is the question's `questionanswerId`. */
export const storeBoostAnswer = createAction(
  'STORE_BOOST_ANSWER',
  (stepId: number, answerId: number, value: AnswerValue) => ({ payload: { stepId, answerId, value } }),
);

export const storeBoostResults = createAction(
  'STORE_BOOST_RESULTS',
  (results: BoostResults, numOfFinishedBoost: number) => ({ payload: { results, numOfFinishedBoost } }),
);

/** The platform has taken a run, be it the current one or an earlier one. */
export const noteStoredBoost = createAction(
  'NOTE_STORED_BOOST',
  (trainingId: number, { highestScore }: Pick<BoostResults, 'highestScore'>) => ({
    payload: { trainingId, highestScore },
  }),
);

/** Sends the run. `startDate` tells it from the learner's others. */
export const finishBoost = createAction(
  'FINISH_BOOST',
  (startDate: string, trainingId: number, fromExitBoost: boolean) => ({
    payload: { startDate, trainingId, fromExitBoost },
  }),
);

/** Ends the run. Whatever is still on its way for it comes too late. */
export const clearLastBoostInformation = createAction('CLEAR_LAST_BOOST_INFORMATION');

export const validateAndStoreBoostAnswer = createAction(
  'VALIDATE_AND_STORE_BOOST_ANSWER',
  (questionanswerId: number) => ({ payload: { questionanswerId } }),
);

export const updateCurrentQuestionIndex = createAction(
  'UPDATE_CURRENT_QUESTION_INDEX',
  (newBoostCurrentQuestionIndex: number) => ({ payload: { newBoostCurrentQuestionIndex } }),
);
