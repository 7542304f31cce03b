import { accountSagas } from './account';
import { certificateSagas } from './certificates';
import { consentSagas } from './consent';
import { fetchingSagas } from './fetching';
import { housekeepingSagas } from './housekeeping';

export const profileSagas = [
  ...fetchingSagas,
  ...accountSagas,
  ...consentSagas,
  ...certificateSagas,
  ...housekeepingSagas,
];
