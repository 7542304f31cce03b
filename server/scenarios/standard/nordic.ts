import { NO_CUSTOMIZATION } from '../customization';
import { NO_FLAGS } from '../flags';
import { NO_LABELS } from '../labels';
import type { Company } from '../types';
import { SETTINGS } from './settings';
import { SIGN_UP_FIELDS } from './signUpFields';
import { LEARNER } from './users';

/** Lives with the other server family, confirms sign-ins by a code, and has fewer modules and no look of its own. */
export const NORDIC: Company = {
  subdomain: 'nordic',
  name: 'Nordic',
  id: 43,
  family: 'ovh',
  loginMethods: ['normal', 'twoauth'],
  partners: {},
  settings: {
    ...SETTINGS,
    catalog: { ...SETTINGS.catalog, activated: false },
    communication: { ...SETTINGS.communication, activated: false },
    objectives: { ...SETTINGS.objectives, activated: false },
  },
  flags: NO_FLAGS,
  customization: NO_CUSTOMIZATION,
  signUpFields: SIGN_UP_FIELDS,
  accountFields: [],
  courses: [],
  categories: [],
  labels: NO_LABELS,
  paths: [],
  comments: [],
  talks: [],
  library: { folders: [], files: [] },
  users: [{ ...LEARNER, twoFactorCode: '123456' }],
};
