import { createAction } from '@reduxjs/toolkit';
import type { DashboardTrainingRecord, ItemList, TrainingPathItemRecord } from './types';

/** Loads what the home screen shows. */
export const loadSections = createAction('dashboard/load-sections', () => ({ payload: {} }));

export const storeTrainings = createAction(
  'dashboard/store-trainings',
  (list: ItemList<DashboardTrainingRecord>['list'], items: ItemList<DashboardTrainingRecord>['items']) => ({
    payload: { list, items },
  }),
);

export const storeTrainingPaths = createAction(
  'dashboard/store-training-paths',
  (list: ItemList<TrainingPathItemRecord>['list'], items: ItemList<TrainingPathItemRecord>['items']) => ({
    payload: { list, items },
  }),
);
