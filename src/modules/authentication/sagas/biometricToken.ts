import { call, type SagaGenerator, select } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { forSession } from '@/modules/middleware/session';
import { withLoading } from '@/modules/workflows/loading';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { KeychainHelper } from '@/services/KeychainHelper';
import { TimeHelper } from '@/utils/TimeHelper';
import type { generateNewBiometricsToken } from '../actions';
import { isUserAuthenticatedSelector, subdomainSelector } from '../selectors/session';

function* requestToken(): SagaGenerator<string> {
  const endpoint = '/generate-token-access-biometrics';
  const answer = yield* call(apiCall<{ token?: string } | null>, { endpoint });
  if (!answer?.token) throw new Error('Failed to generate biometrics token');
  return answer.token;
}

/** The device can ask its owner for long. A token whose session has ended by then would sign in the wrong user. */
const keepToken = (token: string, subdomain: string, date: string, isRenewal: boolean): Promise<void> =>
  forSession(async (session) => {
    await KeychainHelper.saveBiometricsCredentialsToken(token, subdomain, date, isRenewal);
    if (session.isOver()) await KeychainHelper.resetBiometricsCredentialsToken(subdomain);
  });

const fetchToken = withLoading(
  { loading: 'BIOMETRICS_TOKEN_DOWNLOADING' },
  function* (date: string, isRenewal: boolean) {
    try {
      const token = yield* call(requestToken);
      const subdomain = yield* select(subdomainSelector);
      yield* call(keepToken, token, subdomain ?? '', date, isRenewal);
    } catch (error) {
      reportFailure('There is no new biometric token:', error);
      if (isRenewal) return;
      KeychainHelper.showActivationError(yield* call(KeychainHelper.getSupportedBiometryType));
    }
  },
);

export function* generateNewBiometricsTokenSaga({ payload }: ReturnType<typeof generateNewBiometricsToken>) {
  const { userIsUsingBiometrics: isRenewal } = payload;
  // The offer stays open when the session ends.
  if (!(yield* select(isUserAuthenticatedSelector)) || !(yield* select(isConnectedSelector))) return;

  const today = TimeHelper.currentMysqlDateOnly();
  if (isRenewal && (yield* call(KeychainHelper.getBiometricsTokenDate)) === today) return;
  yield* call(fetchToken, today, isRenewal);
}
