import { all, type ForkEffect } from 'redux-saga/effects';
import { connectionSagas } from '@/modules/connection/sagas';

/** The workflow lists of all features, in the order in which they start. */
const workflows: ForkEffect[][] = [connectionSagas];

export function* rootSaga() {
  yield all(workflows.flat());
}
