import type { FlagName } from '@/modules/flags/types';

export const NB_SKILLS_PER_FETCH = 20;
export const NB_ASSESSMENTS_PER_FETCH = 20;
export const ORDER_DESC = 'desc';
export const SORT_DATE = 'createddate';

export type ListFlag = 'LOADING' | 'REFRESHING' | 'ERROR' | 'IS_LOADING_MORE' | 'HAS_LOADED_ALL' | 'LOADING_MORE_ERROR';

/** Of the skills of a course: "SKILLS_42_LOADING". */
export const getSkillsFlagKey = (key: ListFlag, trainingId: number): FlagName => `SKILLS_${trainingId}_${key}`;

/** Of the assessments of one of them: "ASSESSMENTS_42_7_LOADING". */
export const getAssessmentsFlagKey = (key: ListFlag, trainingId: number, skillId: number): FlagName =>
  `ASSESSMENTS_${trainingId}_${skillId}_${key}`;
