import { fork, put } from 'redux-saga/effects';
import { storeSelectedFilters } from '../actions';
import { getDefaultFiltersValue } from '../filters';
import { copySagas } from './copies';
import { downloadSagas } from './downloads';
import { fileSagas } from './files';
import { folderSagas } from './folders';

/** Nobody comes back after days to a library that is still searched. */
function* resetFilters() {
  yield put(storeSelectedFilters(getDefaultFiltersValue()));
}

export const resourcesSagas = [fork(resetFilters), ...folderSagas, ...fileSagas, ...copySagas, ...downloadSagas];
