import { createAction } from '@reduxjs/toolkit';
import type { RegistrationChoice, ShowDialog, WrittenReview } from './types';

/** The page of a course that was opened by a link gives its `origin`: without an answer that page makes way. */
export const fetchTraining = createAction('FETCH_CATALOG_TRAINING', (trainingId: number, origin?: string) => ({
  payload: { trainingId, origin },
}));

/** For a page that is there already: nobody has to see that it asks again. */
export const renewTraining = createAction('catalog/renew-training', (trainingId: number) => ({
  payload: { trainingId },
}));

export const refreshCatalogDetail = createAction('catalog/refresh-catalog-detail', (trainingId: number) => ({
  payload: { trainingId },
}));

/** Registers the learner, or opens the dialog that has to come first. */
export const registerToTraining = createAction(
  'REGISTER_TO_CATALOG_TRAINING',
  (trainingId: number, setShowPrerequisitesDialog: ShowDialog, setShowRegistrationDialog: ShowDialog) => ({
    payload: { trainingId, setShowPrerequisitesDialog, setShowRegistrationDialog },
  }),
);

export const registerToTrainingWithOptions = createAction(
  'REGISTER_TO_CATALOG_TRAINING_WITH_OPTIONS',
  (trainingId: number, choice: RegistrationChoice, setShowRegistrationDialog: ShowDialog) => ({
    payload: { trainingId, ...choice, setShowRegistrationDialog },
  }),
);

/** To be dispatched right in a press: a browser lets no page open a tab after a wait. */
export const showTrainingProgram = createAction('SHOW_TRAINING_PROGRAM', (trainingId: number) => ({
  payload: { trainingId },
}));

export const postTrainingReview = createAction(
  'POST_CATALOG_TRAINING_REVIEW',
  (trainingId: number, review: WrittenReview) => ({ payload: { trainingId, ...review } }),
);
