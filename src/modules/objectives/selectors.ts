import { settingGenerator } from '@/modules/companyinfos/selectors';

export const isObjectivesActivatedSelector = settingGenerator('objectives', 'activated');
