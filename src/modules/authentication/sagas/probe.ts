import { call, delay, put, race, type SagaGenerator, select } from 'typed-redux-saga';
import { doubtNetwork } from '@/modules/connection/doubtNetwork';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { failOnTrouble, isGrant } from '@/modules/middleware/answers';
import { storeGrant } from '@/modules/middleware/refreshTokens';
import { renewAlone } from '@/modules/middleware/renewAlone';
import { prepareEnvironment, send, UNCACHED } from '@/modules/middleware/request';
import { forSession } from '@/modules/middleware/session';
import type { GrantAnswer } from '@/modules/middleware/types';
import { showFailure } from '@/modules/workflows/failures';
import { ResponseErrorType } from '@/platform/http';
import { AppStorage } from '@/services/AppStorage';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { KeychainHelper } from '@/services/KeychainHelper';
import { getErrorMessage } from '@/utils/errors';
import { toFormData } from '@/utils/formData';
import { FLAGS } from '../constants';
import { serverSelector, subdomainSelector, tokensSelector } from '../selectors/session';
import { validateBiometricsTokenSaga } from '../sharedSagas';

interface SessionCheckResult {
  isValid: boolean;
  /** Why not. */
  status?: string;
  /** Whether the session can never be valid again. */
  shouldLogout?: boolean;
}

interface Session {
  accessToken: string;
  refreshToken: string;
  subdomain: string | null;
  server: string;
}

const VALID: SessionCheckResult = { isValid: true };

/**
 * Milliseconds. After them the platform counts as out of reach, and the session goes on without it. New tokens that come
 * later still take the place of the spent ones.
 */
const LONGEST_PROBE = 8000;

const toStatus = (error: unknown): string => `refresh_failed_${getErrorMessage(error)}`;

const refuse = (status: string): SessionCheckResult => ({ isValid: false, status, shouldLogout: true });

/** The renewal goes on when nobody waits for it any longer. */
const refresh = ({ accessToken, refreshToken, subdomain, server }: Session): Promise<'valid' | 'refused'> =>
  forSession(async (session) => {
    const { refusal } = await renewAlone(session, accessToken, async () => {
      CrashReportService.captureAuthenticationBreadcrumb(`Refreshing the tokens of a session at "${subdomain}"`);
      const body = toFormData({ grant_type: 'refresh_token', refresh_token: refreshToken });
      const response = await send(prepareEnvironment(server), {
        method: 'POST',
        path: '/oauth/token',
        body,
        subdomain,
      });
      failOnTrouble('refresh', response);
      const answer: GrantAnswer = await response.json();
      if (!isGrant(answer)) return 'refused';
      storeGrant(session, answer);
      return undefined;
    });
    return refusal ? 'refused' : 'valid';
  });

/** Only a 401 says that the tokens have run out; all else leaves open whether they have. */
function* askPlatform(session: Session): SagaGenerator<'valid' | 'refused' | 'open'> {
  const { accessToken, subdomain, server } = session;
  const request = { method: 'GET', path: '/mobiles/getDashboardImageOrVideo', accessToken, subdomain };
  const { status } = yield* call(send, prepareEnvironment(server), { ...request, headers: UNCACHED });
  if (status === 401) return yield* call(refresh, session);
  return status === 200 ? 'valid' : 'open';
}

/** The last way to new tokens: the one that the device gives out to its owner. Calls of open tabs can ask for it as well. */
const exchangeBiometrics = (accessToken: string, subdomain: string | null): Promise<string | undefined> =>
  forSession(async (session) => {
    const { refusal } = await renewAlone(session, accessToken, async () => {
      const credentials = await KeychainHelper.getBiometricsCredentialsToken(subdomain);
      const answer = credentials?.password && (await validateBiometricsTokenSaga(credentials.password));
      if (!answer || !isGrant(answer)) return 'refresh_failed_no_user_biometrics_keychain';
      storeGrant(session, answer);
      return undefined;
    });
    return refusal;
  });

function* signInByBiometrics(accessToken: string, subdomain: string | null): SagaGenerator<SessionCheckResult> {
  if (!(yield* call(AppStorage.getItem, 'biometrics_credentials'))) return refuse('refresh_failed_no_user_biometrics');
  try {
    const refusal = yield* call(exchangeBiometrics, accessToken, subdomain);
    return refusal ? refuse(refusal) : VALID;
  } catch (error) {
    showFailure();
    return refuse(toStatus(error));
  }
}

/** Whether the saved session still stands. Nothing when the platform's answer leaves it open. */
export function* isCurrentAuthTokensValid(): SagaGenerator<SessionCheckResult | undefined> {
  const { accessToken, refreshToken } = yield* select(tokensSelector);
  if (!accessToken || !refreshToken) return refuse('no_tokens');
  if (!(yield* select(isConnectedSelector))) return { isValid: false, status: 'no_internet' };

  const subdomain = yield* select(subdomainSelector);
  const server = yield* select(serverSelector);
  try {
    const { outcome } = yield* race({
      outcome: call(askPlatform, { accessToken, refreshToken, subdomain, server }),
      late: delay(LONGEST_PROBE),
    });
    if (outcome === 'valid') return VALID;
    if (outcome === 'open') return undefined;
    if (!outcome) {
      yield* call(doubtNetwork);
      // The checks that follow need not find out once more.
      yield* put(storeFlag(FLAGS.PLATFORM_UNAVAILABLE, true));
      throw new Error(ResponseErrorType.RequestTimedOut);
    }
  } catch (error) {
    return { isValid: false, status: toStatus(error) };
  }
  return yield* call(signInByBiometrics, accessToken, subdomain);
}
