import { all, call, put } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { Communicate } from '@/modules/Communicate';
import { isGrant } from '@/modules/communicate/answers';
import { storeFlag } from '@/modules/flags/actions';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getErrorMessage } from '@/utils/errors';
import {
  clearStore,
  type handleLoginState,
  type loginByUserAndPassDebug,
  logOut,
  storeFrontUrl,
  storeServer,
  storeSubdomain,
  storeTokens,
} from '../actions';
import { AuthMethods } from '../constants';
import type { LoginState } from '../types';
import { fetchCompanyAuthInfos } from './lookup';

/** Puts the new session in the place of whatever the store held. Every way in ends here. */
export function* startSession({
  accessToken,
  refreshToken,
  subdomain,
  frontUrl,
  server = null,
  qrCallBack,
}: LoginState) {
  try {
    yield* put(clearStore());
    yield* all([put(storeServer(server)), put(storeSubdomain(subdomain)), put(storeFrontUrl(frontUrl))]);
    // From here on the user is signed in.
    yield* put(storeTokens({ accessToken, refreshToken }));
    yield* put(storeFlag('APP_DISPATCH_LOADING', false));
  } catch (error) {
    yield* put(logOut('login', `Failed to handle login state: ${getErrorMessage(error)}`));
    yield* call(ToastsService.showError, t('something_went_wrong'));
  } finally {
    qrCallBack?.();
  }
}

export function* handleLoginStateSaga({ payload }: ReturnType<typeof handleLoginState>) {
  yield* call(startSession, payload);
}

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
  // The new session began without the company's look.
  yield* call(fetchCompanyAuthInfos, subdomain, server);
}

export function* loginByUserAndPassDebugSaga({ payload }: ReturnType<typeof loginByUserAndPassDebug>) {
  yield* put(storeFlag('LOGIN_SERVICE_LOADING', true));
  try {
    yield* call(signIn, payload.subdomain, payload.username, payload.password, payload.server);
  } catch (error) {
    yield* call(ToastsService.showError, getErrorMessage(error));
  } finally {
    yield* put(storeFlag('LOGIN_SERVICE_LOADING', false));
  }
}
