import { all, call, delay, put, race, type SagaGenerator, select, spawn } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { apiCall } from '@/modules/apiCall';
import { fetchCompanyInfos } from '@/modules/companyinfos/sharedSagas';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { DeepLinkService } from '@/modules/deepLinks/DeepLinkService';
import { flagSelector } from '@/modules/flags/selectors';
import { applyLanguage, setLocale } from '@/modules/locale/sharedSagas';
import { withinSession } from '@/modules/middleware/withinSession';
import { updateLastLoginDate } from '@/modules/profile/actions';
import { userIdSelector } from '@/modules/profile/selectors';
import { fetchProfile } from '@/modules/profile/sharedSagas';
import { withLoading } from '@/modules/workflows/loading';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { EventBus } from '@/services/EventBus';
import { Helpers } from '@/utils/Helpers';
import { activateBiometrics } from '../biometrics';
import { FLAGS } from '../constants';
import { takeLaunchLink, takeStoredLink } from '../launchLink';
import { simultaneousConnectionSelector } from '../selectors/policy';
import { isUserAuthenticatedSelector, serverSelector, subdomainSelector, tokensSelector } from '../selectors/session';
import { initSocketIO, sendPushToken } from '../signals';
import type { ForcedScreen } from '../types';
import { getScreensOnLoginOrDispatch, redirectToNextScreen } from './forcedScreens';
import { fetchCompanyAuthInfos } from './lookup';

/** Milliseconds. Whoever was here before can go on with what is stored; a new user has nothing yet. */
const LONGEST_CHECKS = { kept: 8000, new: 60000 };

/** Milliseconds that the first screen gets before a link opens another one. */
const SETTLING_TIME = 500;

/** What the feature flags depend on. */
function* updateFlagContext() {
  try {
    const context = yield* call(apiCall<Record<string, unknown> | null>, { endpoint: '/users/get-user-tggl-context' });
    if (context) EventBus.emit(EventBus.EVENTS.UPDATE_TGGL_CONTEXT, context);
  } catch (error) {
    reportFailure('Error updating user context', error);
  }
}

function* fetchSession() {
  const subdomain = yield* select(subdomainSelector);
  const server = yield* select(serverSelector);
  // Nothing on the first screen depends on it.
  yield* spawn(updateFlagContext);
  yield* all([
    // Before the others, which would fetch it as well.
    call(fetchCompanyInfos),
    call(fetchProfile),
    call(setLocale),
    subdomain && call(fetchCompanyAuthInfos, subdomain, server),
    put(updateLastLoginDate()),
  ]);
}

/** For companies that let nobody be signed in twice. It needs the user's id and the company's settings. */
function* expireOtherSessions() {
  const { accessToken, refreshToken } = yield* select(tokensSelector);
  const userId = yield* select(userIdSelector);
  const isAllowed = yield* select(simultaneousConnectionSelector);
  if (isAllowed || !userId || !accessToken || !refreshToken) return;
  try {
    const form = Helpers.objectToQueryString({ userId, accessToken, refreshToken });
    yield* sendToMiddleware('PUT', '/users/expireOldActiveTokens', form);
  } catch (error) {
    reportFailure('The other sessions of the user go on:', error);
  }
}

function* passChecks(): SagaGenerator<ForcedScreen[]> {
  const isOnline = yield* select(isConnectedSelector);
  const isReachable = isOnline && !(yield* select(flagSelector, FLAGS.PLATFORM_UNAVAILABLE));
  try {
    yield* call(isReachable ? fetchSession : applyLanguage);
  } finally {
    // The socket asks for what was stored just now. However that went, the session has one, unless it has ended.
    if (yield* select(isUserAuthenticatedSelector)) yield* put(initSocketIO());
  }
  if (!isReachable) return [];

  yield* put(sendPushToken());
  yield* call(activateBiometrics);
  const { screens } = yield* all({ screens: call(getScreensOnLoginOrDispatch), others: call(expireOtherSessions) });
  return screens;
}

/** What goes wrong here keeps nobody out. Nothing when the checks have failed. */
function* findForcedScreens(): SagaGenerator<ForcedScreen[] | undefined> {
  const limit = (yield* select(userIdSelector)) ? LONGEST_CHECKS.kept : LONGEST_CHECKS.new;
  try {
    const { screens } = yield* race({ screens: call(passChecks), late: delay(limit) });
    return screens;
  } catch (error) {
    reportFailure('The checks of the session have failed:', error);
    return undefined;
  }
}

function* openApp() {
  const screens = yield* call(findForcedScreens);
  redirectToNextScreen(screens);
  if (screens?.length !== 0) return;

  yield* delay(SETTLING_TIME);
  const launchLink = yield* call(takeLaunchLink);
  // What has arrived since the start is newer.
  const link = (yield* call(takeStoredLink)) ?? launchLink;
  if (link) DeepLinkService.validateDeepLinkUrl(link.href);
}

/** Begins each session, after a login as after a start: fetches what the app needs, and leads on. */
export const runChecksOnLoginOrDispatchSagas = withLoading({ loading: 'CHECK_NEXT_SCREENS_LOADING' }, function* () {
  yield* withinSession(call(openApp));
});
