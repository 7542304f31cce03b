/*
 * Builds the actions of the home screen: two that ask for its data, and one for each section that
 * stores what has come. Four sections carry a list of ids for the order and the records by id,
 * while the quick links are a plain array.
 */
import { createAction } from '@reduxjs/toolkit';
import type { QuickLink } from '@/config/quickLinks';
import type { ObjectiveRecord } from '@/modules/objectives/types';
import type { DashboardSessionRecord, DashboardTrainingRecord, ItemList, TrainingPathItemRecord } from './types';

/** Loads what the home screen shows. */
export const loadSections = createAction('dashboard/load-sections', () => ({ payload: {} }));

/** The same again, without a sign if it is silent. */
export const refreshSections = createAction('dashboard/refresh-sections', (silentRefresh = false) => ({
  payload: { silentRefresh },
}));

/**
 * The outer call takes no value and only fixes the type of the items. The function that it returns
 * is the one that createAction calls with the list and the records.
 */
const ofSection =
  <Item>() =>
  (list: ItemList<Item>['list'], items: ItemList<Item>['items']) => ({ payload: { list, items } });

export const storeUpcomingSessions = createAction(
  'dashboard/store-upcoming-sessions',
  ofSection<DashboardSessionRecord>(),
);

export const storeTrainings = createAction('dashboard/store-trainings', ofSection<DashboardTrainingRecord>());

export const storeTrainingPaths = createAction('dashboard/store-training-paths', ofSection<TrainingPathItemRecord>());

export const storeObjectives = createAction('dashboard/store-objectives', ofSection<ObjectiveRecord>());

export const storeQuickLinks = createAction('dashboard/store-quick-links', (quickLinks: QuickLink[]) => ({
  payload: { quickLinks },
}));
