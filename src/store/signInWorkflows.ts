import type { ForkEffect } from 'redux-saga/effects';
import { authenticationSagas } from '@/modules/authentication/sagas';
import { environmentSagas } from '@/modules/environment/sagas';
import { apiSagas } from '@/modules/mobileApi/sagas';
import { pushTokenSagas } from '@/modules/push/sagas/token';
import { companySettingsSagas } from '@/modules/settings/sagas';

/** The workflow lists that a sign-in needs. They come as soon as the first page stands. */
export const signInWorkflows: ForkEffect[][] = [
  authenticationSagas,
  companySettingsSagas,
  environmentSagas,
  apiSagas,
  pushTokenSagas,
];
