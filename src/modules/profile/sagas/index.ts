import { isAnyOf } from '@reduxjs/toolkit';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { storeProfileImage, storeUpdatedUser, storeUserCookiePreferences } from '../actions';
import { accountSagas } from './account';
import { certificateSagas } from './certificates';
import { consentSagas } from './consent';
import { fetchingSagas } from './fetching';
import { housekeepingSagas } from './housekeeping';

const isChange = isAnyOf(storeUpdatedUser, storeProfileImage, storeUserCookiePreferences);

export const profileSagas = [
  // A form sends every field: with the values of before, another tab would undo what was changed here.
  ...shareChanges('profile', isChange),
  ...fetchingSagas,
  ...accountSagas,
  ...consentSagas,
  ...certificateSagas,
  ...housekeepingSagas,
];
