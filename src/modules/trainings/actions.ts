import { createAction } from '@reduxjs/toolkit';
import type { FilterType } from '@/modules/filters/types';
import { storeFlag } from '@/modules/flags/persisted/actions';
import { ALLOWED_FLAGS } from '@/modules/flags/persisted/constants';
import type { InterestedCourse, MyTrainingsPage } from './answers';
import type {
  FinishedTrainingData,
  MyTrainingsFiltersValue,
  Standing,
  TrainingRecord,
  TrainingResults,
  TrainingsProgress,
} from './types';

const ofTraining = (trainingId: number) => ({ payload: { trainingId } });

/** A link that leads nowhere is answered by a page of its own, so the workflow wants to know where this comes from. */
export const fetchTraining = createAction('trainings/fetch-training', (trainingId: number, origin?: string) => ({
  payload: { trainingId, origin },
}));

export const refreshTraining = createAction('trainings/refresh-training', ofTraining);

/** Takes the place of what is held of the course. */
export const storeTraining = createAction(
  'trainings/store-training',
  (trainingId: number, trainingData: TrainingRecord) => ({ payload: { trainingId, trainingData } }),
);

/** Opens what the learner has to do next. */
export const goToNextStep = createAction('trainings/go-to-next-step', ofTraining);

/** Finds out whether the course is finished, and what comes after it. */
export const trainingEnd = createAction('trainings/training-end', ofTraining);

export const storeFinishedTraining = createAction(
  'trainings/store-finished-training',
  (trainingId: number, data: FinishedTrainingData) => ({ payload: { trainingId, data } }),
);

export const fetchResults = createAction('trainings/fetch-training-results', ofTraining);

export const refreshResults = createAction('trainings/refresh-training-results', ofTraining);

export const storeResults = createAction(
  'trainings/store-training-results',
  (trainingId: number, results: TrainingResults, lastFetchDate = Date.now()) => ({
    payload: { trainingId, results, lastFetchDate },
  }),
);

export const storeNbSkills = createAction('trainings/store-nb-skills', (trainingId: number, nbSkills: number) => ({
  payload: { trainingId, nbSkills },
}));

export const removeTrainings = createAction('trainings/remove-trainings', (trainingIds: number[]) => ({
  payload: { trainingIds },
}));

export const fetchInterestedCourses = createAction('trainings/fetch-interested-courses', ofTraining);

export const storeInterestedCourses = createAction(
  'trainings/store-interested-courses',
  (trainingId: number, interestedCourses: InterestedCourse[]) => ({ payload: { trainingId, interestedCourses } }),
);

const FETCH_TRAININGS_BY_PROGRESS = 'trainings-migrated/fetch-trainings-by-progress';

/** With ids the list has only those courses, and no filter holds. */
export const fetchTrainingsByProgress = createAction(
  FETCH_TRAININGS_BY_PROGRESS,
  (progress: TrainingsProgress, trainingIds: number[] = []) => ({
    payload: { progress, trainingIds, isRefresh: false },
  }),
);

export const refreshTrainingsByProgress = createAction(
  FETCH_TRAININGS_BY_PROGRESS,
  (progress: TrainingsProgress, trainingIds: number[] = []) => ({
    payload: { progress, trainingIds, isRefresh: true },
  }),
);

export const fetchTrainingsByProgressWithFilters = createAction(
  'trainings-migrated/fetch-trainings-by-progress-list-with-filters',
  (progress: TrainingsProgress, filters: MyTrainingsFiltersValue) => ({
    payload: { progress, isRefresh: false, filters },
  }),
);

export const loadMoreTrainingsByProgress = createAction(
  'trainings-migrated/load-more-trainings-by-progress',
  (progress: TrainingsProgress, trainingIds: number[] = []) => ({ payload: { progress, trainingIds } }),
);

/** Courses of somebody's choice stay in the list, however far the learner gets. */
export const storeMyTrainingsByProgressMigratedVersion = createAction(
  'trainings-migrated/store-trainings-by-progress',
  (page: MyTrainingsPage, type: TrainingsProgress, isChoice = false) => ({ payload: page, meta: { type, isChoice } }),
);

/** Marks a list that has to be loaded anew when it is shown next. */
export const storeForceReFetchTabUpdate = createAction(
  'force-refetch-tab-update',
  (progress: TrainingsProgress, value: boolean) => ({ payload: { progress, value } }),
);

/** The platform knows of the learner's progress in a course. What other lists and pages show of it is out of date. */
export const noteStanding = createAction('trainings/note-standing', (standing: Standing) => ({ payload: standing }));

/** Opens the lists with the filters of a link's query text. */
export const redirectMyTrainingsFilters = createAction(
  'trainings/redirect-my-trainings-filters',
  (filters: string, type: FilterType, origin: string) => ({ payload: { filters, type, origin } }),
);

/** The learner does not want to read again that the course's steps want a minimum of time. */
export const storeTrainingSequentialBoardSystemMessage = (trainingId: number) =>
  storeFlag(ALLOWED_FLAGS.TRAINING_HIDE_SEQUENTIAL_BOARD_SYSTEM_MESSAGE, trainingId);
