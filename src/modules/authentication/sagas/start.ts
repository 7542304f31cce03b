import { call, delay, join, put, race, select, spawn, take } from 'typed-redux-saga';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { clearCustomizations } from '@/modules/customization/actions';
import { storeFlag } from '@/modules/flags/actions';
import { userIdSelector } from '@/modules/profile/selectors';
import { withLoading } from '@/modules/workflows/loading';
import { commonCode } from '@/platform/commonCode';
import { splashScreen } from '@/platform/splashScreen';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { LinkingService } from '@/services/linking/LinkingService';
import { firstText, type ParsedLink } from '@/services/linking/parseLink';
import type { FirstState } from '@/store/current';
import { getErrorMessage } from '@/utils/errors';
import { clearStore, clearStoreAll, logOut } from '../actions';
import { FLAGS } from '../constants';
import { takeLaunchLink } from '../launchLink';
import { authenticationSelector, isUserAuthenticatedSelector } from '../selectors/session';

const LONGEST_LOOKUP = 5000;
const LONGEST_END = 5000;

/** Milliseconds until the tabs open from what the device holds, however long the platform takes. */
const LONGEST_START = 1000;

let startedAt = 0;

/** Whether the device holds the user's profile, and the last checks let the user in at once. */
export const canOpenAtOnceSelector = (state: FirstState): boolean =>
  userIdSelector(state) !== null && authenticationSelector(state).hasForcedScreens === false;

/** The milliseconds of the start that are left. */
export const timeToOpening = (): number => Math.max(0, startedAt + LONGEST_START - Date.now());

const { captureAuthenticationBreadcrumb: leaveTrace } = CrashReportService;

/** The login page stands without this code, which shares much with the later screens. */
const loadEntrance = () => commonCode.load().then(() => import('./entrance'));

function withoutToken({ href }: ParsedLink): ParsedLink | undefined {
  const address = new URL(href);
  address.searchParams.delete('token');
  return LinkingService.parseLink(address.href);
}

/** A link can sign somebody in. Its token works once, so nobody else gets to see it. */
function* followLaunchLink() {
  const link = yield* call(takeLaunchLink);
  const token = link?.pathname.includes('mobileauth') && firstText(link.query.token);
  if (!link || !token) {
    LinkingService.onLinkReceived(link);
    return;
  }
  LinkingService.onLinkReceived(withoutToken(link));
  const { appType, appEnv, originUrl } = link.query;
  const { signInByToken } = yield* call(loadEntrance);
  const isSignedIn = yield* call(signInByToken, {
    token,
    appType: firstText(appType),
    appEnv: firstText(appEnv),
    originUrl: firstText(originUrl),
  });
  if (isSignedIn) return;
  CrashReportService.captureGeneralBreadcrumb('Invalid token to login');
  AnalyticsService.logEvent(EventName.DeepLinkLoggedIn, { status: 'error', reason: 'invalid_token' });
}

/** Done once nobody is signed in: what was typed may have to be read first. */
function* endSession(status: string | undefined) {
  yield* put(logOut('Authentication Sagas', `Token is invalid ${status}`));
  while (yield* select(isUserAuthenticatedSelector)) yield* take(clearStore);
}

function* checkSession() {
  const { isCurrentAuthTokensValid } = yield* call(loadEntrance);
  const { verdict, end } = yield* race({
    verdict: call(isCurrentAuthTokensValid),
    // Behind open tabs another call can be the first to hear that the tokens are refused.
    end: take([clearStore, clearStoreAll]),
  });
  if (verdict?.shouldLogout) yield* race([call(endSession, verdict.status), delay(LONGEST_END)]);
  if (end || verdict?.shouldLogout) {
    yield* call(followLaunchLink);
    return;
  }
  if (!verdict) throw new Error('The platform leaves open whether the session stands');
  leaveTrace('User is logged in');
  AnalyticsService.logEvent(EventName.UserReconnected);
}

function* prepareLogin() {
  leaveTrace('Cleaning customization');
  yield* put(clearCustomizations());
  if (WhiteLabelConfig.app.whiteLabel) {
    leaveTrace('Fetching Company Auth Infos');
    const { fetchCompanyAuthInfos } = yield* call(loadEntrance);
    yield* race([call(fetchCompanyAuthInfos), delay(LONGEST_LOOKUP)]);
  }
  yield* call(followLaunchLink);
}

const findSession = withLoading({ loading: FLAGS.SESSION_CHECK_LOADING }, function* () {
  try {
    yield* call((yield* select(isUserAuthenticatedSelector)) ? checkSession : prepareLogin);
  } catch (error) {
    console.warn('The start-up check has failed:', getErrorMessage(error));
    leaveTrace('Failed to dispatch login');
  }
});

/**
 * Decides at the start whether the app opens for the saved session or for a login. Until then only a loader shows. Where
 * the device holds all that the tabs need, they do not wait for the decision.
 */
export function* dispatchLoginSaga() {
  startedAt = Date.now();
  AnalyticsService.logEvent(EventName.AppLaunched);
  leaveTrace('Login Dispatch');
  yield* put(storeFlag(FLAGS.APP_DISPATCH_LOADING, true));
  // A page's address can hold a token. It leaves the view when it is read, whoever follows it later.
  void LinkingService.getInitialLink();
  try {
    const canOpenAtOnce = yield* select(canOpenAtOnceSelector);
    const decision = yield* spawn(findSession);
    if (canOpenAtOnce) yield* race([join(decision), delay(timeToOpening())]);
    else yield* join(decision);
  } finally {
    splashScreen.hide();
    leaveTrace('Login Dispatch done');
    yield* put(storeFlag(FLAGS.APP_DISPATCH_LOADING, false));
  }
}
