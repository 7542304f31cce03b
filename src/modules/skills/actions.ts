import { createAction } from '@reduxjs/toolkit';
import type { AssessmentsPage, SkillsPage } from './formatters';

const ofTraining = (trainingId: number) => ({ payload: { trainingId } });

export const fetchSkills = createAction('FETCH_SKILLS', ofTraining);
export const refreshSkills = createAction('REFRESH_SKILLS', ofTraining);
export const loadMoreSkills = createAction('LOAD_MORE_SKILLS', ofTraining);

const ofSkill = (trainingId: number, skillId: number) => ({ payload: { trainingId, skillId } });

export const fetchAssessments = createAction('FETCH_ASSESSMENTS', ofSkill);
export const refreshAssessments = createAction('REFRESH_ASSESSMENTS', ofSkill);
export const loadMoreAssessments = createAction('LOAD_MORE_ASSESSMENTS', ofSkill);

/** `isInitialFetch` says that the page takes the place of those that are held. */
export const storeSkills = createAction(
  'STORE_SKILLS',
  (trainingId: number, page: SkillsPage, isInitialFetch: boolean, lastFetchDate = Date.now()) => ({
    payload: { trainingId, ...page, isInitialFetch, lastFetchDate },
  }),
);

export const storeAssessments = createAction(
  'STORE_ASSESSMENTS',
  (
    trainingId: number,
    skillId: number,
    page: AssessmentsPage,
    isInitialFetch: boolean,
    lastFetchDate = Date.now(),
  ) => ({
    payload: { trainingId, skillId, ...page, isInitialFetch, lastFetchDate },
  }),
);
