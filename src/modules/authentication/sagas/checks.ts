import { all, call, cancel, delay, fork, put, race, type SagaGenerator, select, spawn, take } from 'typed-redux-saga';
import { AuthenticatedCallLegacy } from '@/modules/AuthenticatedCallLegacy';
import { apiCall } from '@/modules/apiCall';
import { Communicate } from '@/modules/Communicate';
import { lastFetchDateSelector } from '@/modules/companyinfos/selectors';
import { fetchCompanyInfos } from '@/modules/companyinfos/sharedSagas';
import { storeConnectionState } from '@/modules/connection/actions';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { flagSelector } from '@/modules/flags/selectors';
import { applyLanguage, setLocale } from '@/modules/locale/sharedSagas';
import type { Operation } from '@/modules/middleware/callAsUser';
import { getState } from '@/modules/middleware/request';
import { withinSession } from '@/modules/middleware/withinSession';
import { updateLastLoginDate } from '@/modules/profile/actions';
import { userIdSelector } from '@/modules/profile/selectors';
import { fetchProfile } from '@/modules/profile/sharedSagas';
import { sendPushToken } from '@/modules/push/actions';
import { withLoading } from '@/modules/workflows/loading';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { EventBus } from '@/services/EventBus';
import { Helpers } from '@/utils/Helpers';
import { activateBiometrics } from '../biometrics';
import { FLAGS } from '../constants';
import { simultaneousConnectionSelector } from '../selectors/policy';
import {
  authenticationSelector,
  isUserAuthenticatedSelector,
  serverSelector,
  subdomainSelector,
  tokensSelector,
} from '../selectors/session';
import { initSocketIO } from '../signals';
import type { ForcedScreen } from '../types';
import { followWaitingLink, getScreensOnLoginOrDispatch, redirectToNextScreen } from './forcedScreens';
import { fetchCompanyAuthInfos } from './lookup';
import { canOpenAtOnceSelector, timeToOpening } from './start';

/**
 * Milliseconds. Whoever was here before can go on with what is stored. A new user has nothing yet, and whoever had a screen
 * to pass should see no other before it.
 */
const LONGEST_CHECKS = { kept: 8000, new: 60000 };

/** What the feature flags depend on. Tells whether the platform has answered. */
function* updateFlagContext(): SagaGenerator<boolean> {
  try {
    const context = yield* call(apiCall<Record<string, unknown> | null>, { endpoint: '/users/get-user-tggl-context' });
    if (context) EventBus.emit(EventBus.EVENTS.UPDATE_TGGL_CONTEXT, context);
    return true;
  } catch (error) {
    reportFailure('Error updating user context', error);
    return false;
  }
}

/** Milliseconds after the first failure. Each one doubles them. */
const FIRST_PAUSE = 2000;

/** Whoever starts without a network gets them as soon as there is one. */
function* fetchFlagContext(isReachable: boolean) {
  let isKnown = isReachable && (yield* updateFlagContext());
  for (let pause = FIRST_PAUSE; !isKnown; pause *= 2) {
    yield* withinSession(race([take(storeConnectionState), delay(pause)]));
    isKnown = (yield* select(isConnectedSelector)) && (yield* updateFlagContext());
  }
}

function* fetchSession() {
  const subdomain = yield* select(subdomainSelector);
  const server = yield* select(serverSelector);
  yield* all([
    // Before the others, which would fetch it as well.
    call(fetchCompanyInfos),
    call(fetchProfile),
    call(setLocale),
    subdomain && call(fetchCompanyAuthInfos, subdomain, server),
    put(updateLastLoginDate()),
  ]);
}

/** Names the tokens that it is sent with: where they have run out, it is sent once more with new ones. */
const expireOtherTokens: Operation = <Answer>(...[method, path, userId, sent, subdomain]: Parameters<Operation>) => {
  const { accessToken, refreshToken } = tokensSelector(getState());
  const form = Helpers.objectToQueryString({ userId, accessToken, refreshToken });
  return Communicate.sendWithToken<Answer>(method, path, form, sent, subdomain);
};

/** For companies that let nobody be signed in twice. It needs the user's id and the company's settings. */
function* expireOtherSessions() {
  const { refreshToken } = yield* select(tokensSelector);
  const userId = yield* select(userIdSelector);
  const isCompanyKnown = Boolean(yield* select(lastFetchDateSelector));
  const isAllowed = yield* select(simultaneousConnectionSelector);
  if (isAllowed || !isCompanyKnown || !userId || !refreshToken) return;
  try {
    yield* call(AuthenticatedCallLegacy, expireOtherTokens, ['PUT', '/users/expireOldActiveTokens', String(userId)]);
  } catch (error) {
    reportFailure('The other sessions of the user go on:', error);
  }
}

/** Behind open tabs, the start may still be asking whether the session stands. */
function* waitForStart() {
  const { SESSION_CHECK_LOADING } = FLAGS;
  while (yield* select(flagSelector, SESSION_CHECK_LOADING)) yield* take(SESSION_CHECK_LOADING);
}

function* passChecks(): SagaGenerator<ForcedScreen[]> {
  yield* call(waitForStart);
  const isOnline = yield* select(isConnectedSelector);
  const isReachable = isOnline && !(yield* select(flagSelector, FLAGS.PLATFORM_UNAVAILABLE));
  // Nothing on the first screen depends on it.
  yield* spawn(fetchFlagContext, isReachable);
  try {
    yield* call(isReachable ? fetchSession : applyLanguage);
  } finally {
    // Whatever has failed of it, unless the session has ended.
    if (yield* select(isUserAuthenticatedSelector)) {
      // The socket asks for what was stored just now.
      yield* put(initSocketIO());
      if (isReachable) yield* spawn(expireOtherSessions);
    }
  }
  if (!isReachable) return [];

  yield* put(sendPushToken());
  yield* call(activateBiometrics);
  return yield* call(getScreensOnLoginOrDispatch);
}

/** What goes wrong here keeps nobody out. Nothing when the checks have failed. */
function* findForcedScreens(): SagaGenerator<ForcedScreen[] | undefined> {
  try {
    return yield* call(passChecks);
  } catch (error) {
    reportFailure('The checks of the session have failed:', error);
    return undefined;
  }
}

function* getLongestChecks() {
  if (yield* select(canOpenAtOnceSelector)) return timeToOpening();
  const { hasForcedScreens } = yield* select(authenticationSelector);
  const isKnown = (yield* select(userIdSelector)) !== null;
  return isKnown && !hasForcedScreens ? LONGEST_CHECKS.kept : LONGEST_CHECKS.new;
}

/**
 * Leads on when the checks have ended. When they take too long, the tabs open before, and what the checks find takes over
 * then. Tells whether links may be followed now.
 */
function* openApp(): SagaGenerator<boolean> {
  let isOpen = false;
  const opening = yield* fork(function* openBefore() {
    yield* delay(yield* call(getLongestChecks));
    isOpen = true;
    redirectToNextScreen();
  });
  const screens = yield* call(findForcedScreens);
  yield* cancel(opening);

  if (!isOpen || screens?.length) redirectToNextScreen(screens);
  return !screens?.length;
}

/** Begins each session, after a login as after a start: fetches what the app needs, and leads on. */
export function* runChecksOnLoginOrDispatchSagas() {
  let isFree = false;
  const check = withLoading({ loading: FLAGS.CHECK_NEXT_SCREENS_LOADING }, function* () {
    isFree = yield* withinSession(call(openApp));
  });
  yield* call(check);
  if (isFree) yield* call(followWaitingLink);
}
