import { logOut, storeTokens } from '@/modules/authentication/actions';
import {
  accessTokenSelector,
  refreshTokenSelector,
  serverSelector,
  subdomainSelector,
} from '@/modules/authentication/selectors/session';
import { validateBiometricsTokenSaga } from '@/modules/authentication/sharedSagas';
import { User } from '@/modules/authentication/User';
import { Communicate } from '@/modules/Communicate';
import { AppStorage } from '@/services/AppStorage';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { KeychainHelper } from '@/services/KeychainHelper';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';
import { isGrant } from './answers';
import { renewAlone } from './renewAlone';
import { getExistingStore, getState } from './request';
import { forSession, type Session } from './session';
import type { Grant } from './types';

const ATTEMPTS = 3;
/** Milliseconds between the arrival of new tokens and their first use. */
const SETTLING_TIME = 100;

function failWhenOver(session: Session): void {
  if (session.isOver()) throw new Error('The session has ended');
}

export function storeGrant(session: Session, { access_token, refresh_token }: Grant): void {
  failWhenOver(session);
  getExistingStore().dispatch(storeTokens({ accessToken: access_token, refreshToken: refresh_token }));
}

function leaveTrace(text: string, details: unknown): void {
  const readable = JSON.stringify(details, (name, value) => (name.endsWith('_token') ? undefined : value));
  CrashReportService.captureAuthenticationBreadcrumb(`[AuthenticatedCallLegacy] ${text} ${readable}`);
}

/** False when the server refuses; fails when its last answer did not arrive. */
async function refresh(session: Session): Promise<boolean> {
  const state = getState();
  const subdomain = subdomainSelector(state);
  /** Already in use: only the company's plan is still to be asked. */
  let stored: Grant | undefined;
  const keep = (grant: Grant) => {
    storeGrant(session, grant);
    stored = grant;
  };

  for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
    failWhenOver(session);
    leaveTrace('Fetching refreshedTokens', { subdomain, attempt });
    try {
      const answer = stored
        ? await Communicate.canConnect(stored, serverSelector(state), subdomain)
        : await Communicate.refreshToken(refreshTokenSelector(state), subdomain, keep);
      leaveTrace('Fetched refreshedTokens response', answer);
      if (isGrant(answer)) return true;
    } catch (error) {
      if (attempt === ATTEMPTS) throw error;
    }
  }
  return false;
}

async function signInByBiometrics(session: Session): Promise<Grant> {
  const isEnabled = (await AppStorage.getItem('biometrics_credentials')) === 'true';
  if (!isEnabled || !(await KeychainHelper.getSupportedBiometryType())) throw new Error('No biometrics available');

  failWhenOver(session);
  const credentials = await KeychainHelper.getBiometricsCredentialsToken(subdomainSelector(getState()));
  if (!credentials?.password) throw new Error('Biometrics data not found');

  const answer = await validateBiometricsTokenSaga(credentials.password);
  if (!answer) throw new Error('Invalid biometrics token');
  if (!isGrant(answer)) throw new Error('Biometrics data found, but no tokens retrieved');
  return answer;
}

/** Gives the reason when there are no new tokens to be had. */
async function renew(session: Session): Promise<string | undefined> {
  if (!(await refresh(session))) {
    const outcome = await signInByBiometrics(session).catch(getErrorMessage);
    if (typeof outcome === 'string') return outcome;
    storeGrant(session, outcome);
  }
  await createTimeout(SETTLING_TIME);
  return undefined;
}

/** Who has renewed the tokens: this tab or another one. Nobody when the session has ended by itself. */
type Renewer = 'this' | 'another' | 'nobody';

const renewOrLogOut = (): Promise<Renewer> =>
  forSession(async (session) => {
    const refusedToken = accessTokenSelector(getState());
    const { refusal, isTakenOver } = await renewAlone(session, refusedToken, () => renew(session));
    if (session.isOver()) return 'nobody';
    if (refusal === undefined) return isTakenOver ? 'another' : 'this';

    getExistingStore().dispatch(logOut('AuthenticatedCallLegacy', refusal));
    CrashReportService.captureMessage(`Could not refresh token: ${refusal}`);
    throw new Error('Could not refresh token');
  });

let running: Promise<Renewer> | undefined;

/**
 * Gives the session new tokens, or ends it where it can have none. Whoever asks meanwhile shares the one refresh,
 * and it goes on when they are cancelled.
 */
export function refreshTokens(): Promise<Renewer> {
  if (!running) {
    User.is_token_refreshing = true;
    running = renewOrLogOut().finally(() => {
      running = undefined;
      User.is_token_refreshing = false;
    });
  }
  return running;
}

/** However it ended. */
export const refreshIsOver = () => Promise.allSettled([running]);
