import { PLAIN_COMPANY } from '../plainCompany';
import type { Company } from '../types';
import { SETTINGS } from './settings';
import { SIGN_UP_FIELDS } from './signUpFields';
import { LEARNER } from './users';

/** Lives with the other server family, confirms sign-ins by a code, and has fewer modules and no look of its own. */
export const NORDIC: Company = {
  ...PLAIN_COMPANY,
  subdomain: 'nordic',
  name: 'Nordic',
  id: 43,
  family: 'ovh',
  loginMethods: ['normal', 'twoauth'],
  settings: {
    ...SETTINGS,
    catalog: { ...SETTINGS.catalog, activated: false },
    communication: { ...SETTINGS.communication, activated: false },
    objectives: { ...SETTINGS.objectives, activated: false },
  },
  signUpFields: SIGN_UP_FIELDS,
  users: [{ ...LEARNER, twoFactorCode: '123456' }],
};
