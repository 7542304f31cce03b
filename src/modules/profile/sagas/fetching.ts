import { all, call, put, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { fetchPendingEvaluationsSilently } from '@/modules/evaluations/sharedSagas';
import { storeFlag } from '@/modules/flags/actions';
import { fetchLanguages } from '@/modules/settings/actions';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { watchEvery } from '@/modules/workflows/watchers';
import { fetchCustomUserInfo, fetchProfile, refreshProfile, storeCustomFields } from '../actions';
import { FLAGS } from '../constants';
import { formatUserCustomFields, type UserCustomFieldAnswer } from '../formatters';
import { lastFetchDateSelector, userIdSelector } from '../selectors';
import { loadProfile } from '../sharedSagas';

const PROFILE_ERROR = 'PROFILE_ERROR';

const loadWithEvaluations = () => all([call(loadProfile), call(fetchPendingEvaluationsSilently)]);

/** Offline the stored profile will do. */
const fetchProfileSaga = withLoading({ loading: FLAGS.FETCH_PROFILE_LOADING, error: PROFILE_ERROR }, function* () {
  if (yield* select(isConnectedSelector)) yield* loadWithEvaluations();
  else if (!(yield* select(lastFetchDateSelector))) throw new Error('Offline, and no profile is stored');
});

/** What is shown stays, whatever happens. */
const refreshProfileSaga = withLoading({ loading: 'PROFILE_REFRESHING' }, function* () {
  try {
    yield* loadWithEvaluations();
    yield* put(storeFlag(PROFILE_ERROR, false));
  } catch {
    showFailure();
  }
});

const fetchCustomFieldsProfileSaga = withLoading(
  { loading: FLAGS.FETCH_PROFILE_LOADING, error: FLAGS.FETCH_PROFILE_ERROR },
  function* () {
    const path = `/customfields/getCustomfieldsForUserAccount/${yield* select(userIdSelector)}`;
    const { customfields } = yield* getFromMiddleware<{ customfields?: UserCustomFieldAnswer[] | null }>(path);
    yield* put(storeCustomFields(formatUserCustomFields(customfields)));
  },
);

const fetchUserCustomFieldSaga = withLoading(
  { loading: FLAGS.FETCH_COMPANY_LANGUAGES_LOADING, error: FLAGS.FETCH_COMPANY_LANGUAGES_ERROR },
  function* () {
    yield* call(fetchCustomFieldsProfileSaga);
    yield* put(fetchLanguages());
  },
);

export const fetchingSagas = [
  watchEvery(fetchProfile, fetchProfileSaga),
  watchEvery(refreshProfile, refreshProfileSaga),
  watchEvery(fetchCustomUserInfo, fetchUserCustomFieldSaga),
];
