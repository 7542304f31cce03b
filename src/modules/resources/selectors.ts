import { settingGenerator } from '@/modules/companyinfos/selectors';

export const isResourcesActivatedSelector = settingGenerator('catalog', 'activated_resourcelibrary');
