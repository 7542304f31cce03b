import { all, type ForkEffect } from 'redux-saga/effects';
import { apiSagas } from '@/modules/api/sagas';
import { authenticationSagas } from '@/modules/authentication/sagas';
import { catalogSagas } from '@/modules/catalog/sagas';
import { connectionSagas } from '@/modules/connection/sagas';
import { connectionTestSagas } from '@/modules/connectionTest/sagas';
import { actionsHistorySagas } from '@/modules/general/sagas';
import { localeSagas } from '@/modules/locale/sagas';
import { profileSagas } from '@/modules/profile/sagas';
import { companySettingsSagas } from '@/modules/settings/sagas';

/** The workflow lists of all features, in the order in which they start. */
const workflows: ForkEffect[][] = [
  authenticationSagas,
  companySettingsSagas,
  actionsHistorySagas,
  connectionSagas,
  apiSagas,
  connectionTestSagas,
  catalogSagas,
  profileSagas,
  localeSagas,
];

export function* rootSaga() {
  yield all(workflows.flat());
}
