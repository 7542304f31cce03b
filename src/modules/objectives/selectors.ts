import { settingGenerator } from '@/modules/companyinfos/selectors';

export const isObjectivesActivatedSelector = settingGenerator('objectives', 'activated');

/** The points of the user's level. Null while goals have no levels. */
export const currentLevelXpSelector = (): number | null => null;
