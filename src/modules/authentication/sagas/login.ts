import { all, call, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { Communicate } from '@/modules/Communicate';
import { storeFlag } from '@/modules/flags/actions';
import { isGrant } from '@/modules/middleware/answers';
import type { GrantAnswer } from '@/modules/middleware/types';
import { showFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { KeychainHelper } from '@/services/KeychainHelper';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getErrorMessage } from '@/utils/errors';
import {
  clearStore,
  type handleLoginState,
  type logInByForm,
  type loginByUserAndPassDebug,
  logOut,
  setCurrentScreen,
  storeFrontUrl,
  storeServer,
  storeSubdomain,
  storeTokens,
} from '../actions';
import { AuthMethods, FLAGS } from '../constants';
import { getRefusalText } from '../refusals';
import { previousScreenSelector } from '../selectors/loginScreen';
import { isUserAuthenticatedSelector } from '../selectors/session';
import type { LoginState } from '../types';
import { User } from '../User';
import { endSession, waitForScreensToLeave } from './logout';
import { fetchCompanyAuthInfos } from './lookup';

/** Number of the login that was begun last. */
let newest = 0;

/** The former user leaves nothing to the next one. False when yet another login has begun meanwhile: that one counts. */
function* leaveFormerSession() {
  newest += 1;
  const own = newest;
  if (yield* select(isUserAuthenticatedSelector)) yield* call(endSession);
  yield* call(waitForScreensToLeave);
  return own === newest;
}

/** Puts the new session in the place of whatever the store held. Every way in ends here. */
export function* startSession(login: LoginState) {
  const { accessToken, refreshToken, subdomain, frontUrl, method, server = null, qrCallBack } = login;
  try {
    if (!(yield* leaveFormerSession())) return;
    yield* put(clearStore());
    yield* all([put(storeServer(server)), put(storeSubdomain(subdomain)), put(storeFrontUrl(frontUrl))]);
    // From here on the user is signed in.
    yield* put(storeTokens({ accessToken, refreshToken }));
    yield* put(storeFlag(FLAGS.APP_DISPATCH_LOADING, false));
    AnalyticsService.logEvent(EventName.UserLoggedIn, { method });
  } catch (error) {
    yield* put(logOut('login', `Failed to handle login state: ${getErrorMessage(error)}`));
    showFailure();
    yield* call(KeychainHelper.deleteCurrentCompanyCredentials);
  } finally {
    qrCallBack?.();
  }
}

export function* handleLoginStateSaga({ payload }: ReturnType<typeof handleLoginState>) {
  yield* call(startSession, payload);
}

type Form = ReturnType<typeof logInByForm>['payload'];

/** Nothing when there is no answer. */
function* requestGrant({ username, password, twoFactorCode }: Form): SagaGenerator<GrantAnswer> {
  const company = [User.subdomain, User.server ?? undefined] as const;
  try {
    return twoFactorCode === undefined
      ? yield* call(Communicate.getAuthenticationToken, username, password, ...company)
      : yield* call(Communicate.getTwoAuthToken, username, password, twoFactorCode, ...company);
  } catch (error) {
    reportFailure('The login has failed:', error);
    return undefined;
  }
}

export const logInByFormSaga = withLoading(
  { loading: FLAGS.CLASSIC_LOGIN_LOADING },
  function* ({ payload }: ReturnType<typeof logInByForm>) {
    // As it was when the form was sent.
    const { subdomain, server, front_url: frontUrl } = User;
    const { answer, isLeft } = yield* race({
      answer: call(requestGrant, payload),
      // Whoever steps back from the form, or has come in by a link meanwhile, does not want this any more.
      isLeft: take([setCurrentScreen, clearStore]),
    });
    if (isLeft) return;
    if (!isGrant(answer)) {
      yield* put(storeFlag(FLAGS.CLASSIC_LOGIN_ERROR, getRefusalText(answer)));
      return;
    }
    const { access_token: accessToken, refresh_token: refreshToken } = answer;
    const method = payload.twoFactorCode === undefined ? 'ClassicAuth' : 'TwoAuth';
    yield* call(startSession, { accessToken, refreshToken, subdomain, frontUrl, method, server });
  },
);

function* signIn(subdomain: string, username: string, password: string, server: string) {
  const company = yield* call(fetchCompanyAuthInfos, subdomain, server);
  if (!company) throw new Error(`Subdomain not found ${subdomain}`);

  const grant = yield* call(Communicate.getAuthenticationToken, username, password, subdomain, server);
  if (!isGrant(grant)) throw new Error('Failed to get Access Token');

  yield* call(startSession, {
    accessToken: grant.access_token,
    refreshToken: grant.refresh_token,
    subdomain,
    frontUrl: company.front_url,
    method: AuthMethods.CLASSIC_AUTH,
    server,
  });
}

export const loginByUserAndPassDebugSaga = withLoading(
  { loading: FLAGS.LOGIN_SERVICE_LOADING },
  function* ({ payload }: ReturnType<typeof loginByUserAndPassDebug>) {
    try {
      yield* call(signIn, payload.subdomain, payload.username, payload.password, payload.server);
    } catch (error) {
      yield* call(ToastsService.showError, getErrorMessage(error));
    }
  },
);

export function* goBackSaga() {
  const screen = yield* select(previousScreenSelector);
  if (screen) yield* put(setCurrentScreen(screen));
}
