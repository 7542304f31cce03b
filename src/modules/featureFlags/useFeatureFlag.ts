import type { FeatureFlag, Slug } from './types';

const INACTIVE: FeatureFlag = { active: false, loading: false };

/** Whether a feature is switched on for this user. No flag service is connected yet, so none is. */
export const useFeatureFlag = (_slug: Slug): FeatureFlag => INACTIVE;
