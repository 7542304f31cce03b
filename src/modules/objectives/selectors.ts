import { settingGenerator } from '@/modules/companyinfos/selectors';
import type { RootState } from '@/store/current';

// Home and the links read this file. What only the goals' page needs stands in listSelectors.ts.

export const isObjectivesActivatedSelector = settingGenerator('objectives', 'activated');

/** The learner's points. Null until the levels were seen. */
export const currentLevelXpSelector = (state: RootState): number | null => state.objectives.levels.currentLevelXp;
