import { all, type ForkEffect } from 'redux-saga/effects';
import { apiSagas } from '@/modules/api/sagas';
import { authenticationSagas } from '@/modules/authentication/sagas';
import { catalogSagas } from '@/modules/catalog/sagas';
import { connectionSagas } from '@/modules/connection/sagas';
import { dashboardSagas } from '@/modules/dashboard/sagas';
import { deepLinkSagas } from '@/modules/deepLinks/sagas';
import { actionsHistorySagas } from '@/modules/general/sagas';
import { localeSagas } from '@/modules/locale/sagas';
import { nextElementSagas } from '@/modules/nextElement/sagas';
import { pathsSagas } from '@/modules/paths/sagas';
import { profileSagas } from '@/modules/profile/sagas';
import { companySettingsSagas } from '@/modules/settings/sagas';
import { socketSagas } from '@/modules/sockets/sagas';
import { stepCommentsSagas } from '@/modules/stepcomments/sagas';
import { stepsSagas } from '@/modules/steps/sagas';
import { trackingSagas } from '@/modules/tracking/sagas';
import { trainingsSagas } from '@/modules/trainings/sagas';

/** The workflow lists of all features, in the order in which they start. */
const workflows: ForkEffect[][] = [
  profileSagas,
  authenticationSagas,
  trainingsSagas,
  stepsSagas,
  stepCommentsSagas,
  trackingSagas,
  nextElementSagas,
  localeSagas,
  catalogSagas,
  socketSagas,
  dashboardSagas,
  pathsSagas,
  companySettingsSagas,
  actionsHistorySagas,
  connectionSagas,
  apiSagas,
  deepLinkSagas,
];

export function* rootSaga() {
  yield all(workflows.flat());
}
