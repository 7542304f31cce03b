import { put } from 'typed-redux-saga';
import { storeFlag } from '@/modules/flags/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { dispatchLogin, validateSubdomain } from '../actions';
import { FLAGS } from '../constants';
import { dispatchLoginSaga } from './start';

/** The lookup itself may still be on its way to the device: the button shows at once that it was pressed. */
function* announceLookup() {
  yield* put(storeFlag(FLAGS.VALIDATE_SUBDOMAIN_LOADING, true));
}

/** What the first page cannot wait for. All that is imported here delays it. */
export const firstPageSagas = [
  watchEvery(dispatchLogin, dispatchLoginSaga),
  watchEvery(validateSubdomain, announceLookup),
];
