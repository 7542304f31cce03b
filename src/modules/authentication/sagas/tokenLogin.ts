import { Alert } from 'react-native';
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { buildValues } from '@/config/buildValues';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { Communicate } from '@/modules/Communicate';
import { EnvironmentName, MiddlewareEnv } from '@/modules/environment/constants';
import { currentEnvSelector } from '@/modules/environment/selectors';
import { mapMiddlewareEnvName } from '@/modules/environment/settings';
import { storeFlag } from '@/modules/flags/actions';
import { isGrant } from '@/modules/middleware/answers';
import type { GrantAnswer } from '@/modules/middleware/types';
import { reportFailure } from '@/services/crashReports/reportFailure';
import type { loginByToken } from '../actions';
import { AuthMethods, FLAGS } from '../constants';
import { keepLink } from '../launchLink';
import type { LoginState } from '../types';
import { User } from '../User';
import { startSession } from './login';

type Link = ReturnType<typeof loginByToken>['payload'];

/** Of a link or a code. */
type Origin = Partial<Omit<Link, 'token'>>;

const { dockwell, preproductionAws, preproductionAzure } = EnvironmentName;

/** Links of support are marked as those of the pre-production. Only the host tells them apart. */
function isOfSupport({ appEnv, originUrl = '' }: Origin): boolean {
  const { preproductionHostFragment, supportHostFragment } = buildValues;
  const isPreproduction = originUrl.includes(preproductionHostFragment);
  return appEnv === MiddlewareEnv.preprod && !isPreproduction && originUrl.includes(supportHostFragment);
}

const isOwn = (ENV: string, name: string): boolean =>
  ENV === dockwell ? [preproductionAws, preproductionAzure].some((allowed) => allowed === name) : name === ENV;

/** Developers change environments, and wonder then why a link is refused. */
export function* warnOfOtherEnvironment(origin: Origin) {
  const { appType, appEnv } = origin;
  const { ENV, hasDeveloperModeActivated } = yield* select(currentEnvSelector);
  if (!appType || !appEnv || !hasDeveloperModeActivated) return;

  const name = mapMiddlewareEnvName(appType, isOfSupport(origin) ? MiddlewareEnv.support : appEnv);
  if (isOwn(ENV, name)) return;
  Alert.alert('Warning', `The environment "${name}" does not match the one selected in the app "${ENV}"`);
}

type Login = Omit<LoginState, 'method'>;

/** Exchanges a one-time token for a session, or tells why not: nobody knows the token, or the plan lets nobody in. */
export function* exchangeToken(token: string, server?: string): SagaGenerator<Login | 'invalid' | 'forbidden'> {
  const path = `/mobiles/getQrCodeUserInfos/${encodeURIComponent(token)}?customDomainFirst=1`;
  const answer = yield* call(Communicate.sendWithoutToken<GrantAnswer>, 'GET', path, null, null, server);
  if (!isGrant(answer)) return 'invalid';

  const { app } = WhiteLabelConfig;
  const { subdomain = null, front_url: frontUrl = null } = answer;
  if (app.whiteLabel && subdomain !== (User.subdomain ?? app.subdomain)) return 'invalid';
  if (!isGrant(yield* call(Communicate.canConnect, answer, server))) return 'forbidden';

  const { access_token: accessToken, refresh_token: refreshToken } = answer;
  return { accessToken, refreshToken, subdomain, frontUrl, server };
}

/** Nothing when the platform lets nobody in with the token. */
function* getAuthorizationByToken(token: string, server?: string): SagaGenerator<Login | undefined> {
  try {
    const login = yield* call(exchangeToken, token.replace(/[^a-z\d]/gi, ''), server);
    return typeof login === 'string' ? undefined : login;
  } catch (error) {
    reportFailure('The one-time token could not be exchanged:', error);
    return undefined;
  }
}

/** Whether it has worked. A refusal shows nothing. */
export function* signInByToken(link: Link): SagaGenerator<boolean> {
  if (!link.token) return false;
  yield* put(storeFlag(FLAGS.LOGIN_SERVICE_LOADING, true));
  try {
    yield* call(warnOfOtherEnvironment, link);
    const login = yield* call(getAuthorizationByToken, link.token, link.appType);
    if (!login) return false;

    // The checks of the new session open it.
    keepLink(link.originUrl);
    yield* call(startSession, { ...login, method: AuthMethods.DEEPLINK });
    return true;
  } finally {
    yield* put(storeFlag(FLAGS.LOGIN_SERVICE_LOADING, false));
  }
}

export function* loginByTokenSaga({ payload }: ReturnType<typeof loginByToken>) {
  yield* call(signInByToken, payload);
}
