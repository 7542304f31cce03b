import type { UnknownAction } from '@reduxjs/toolkit';
import { call, delay, put, race, select } from 'typed-redux-saga';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { resetProgressModulesOffline } from '@/modules/courseModules/actions';
import { clearCustomizations } from '@/modules/customization/actions';
import { storeFlag } from '@/modules/flags/actions';
import { withinSession } from '@/modules/middleware/withinSession';
import { resetProgressStepsOffline } from '@/modules/steps/actions';
import { splashScreen } from '@/platform/splashScreen';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { AppStorage } from '@/services/AppStorage';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { LinkingService } from '@/services/linking/LinkingService';
import { firstText, type ParsedLink } from '@/services/linking/parseLink';
import { getErrorMessage } from '@/utils/errors';
import { logOut } from '../actions';
import { FLAGS } from '../constants';
import { STORED_LINK, takeLaunchLink } from '../launchLink';
import { isUserAuthenticatedSelector } from '../selectors/session';
import { fetchCompanyAuthInfos } from './lookup';
import { isCurrentAuthTokensValid } from './probe';
import { signInByToken } from './tokenLogin';

const LONGEST_LOOKUP = 5000;

const { captureAuthenticationBreadcrumb: leaveTrace } = CrashReportService;

/** Progress that the former run of the app may have left standing. A feature that shows any adds its reset. */
const RESETS: UnknownAction[] = [resetProgressStepsOffline(), resetProgressModulesOffline()];

function* checkSession() {
  const verdict = yield* withinSession(call(isCurrentAuthTokensValid));
  if (!verdict) throw new Error('The platform leaves open whether the session stands');
  if (verdict.shouldLogout) {
    yield* put(logOut('Authentication Sagas', `Token is invalid ${verdict.status}`));
    return;
  }
  leaveTrace('User is logged in');
  AnalyticsService.logEvent(EventName.UserReconnected);
}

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

function* prepareLogin() {
  leaveTrace('Cleaning customization');
  yield* put(clearCustomizations());
  if (WhiteLabelConfig.app.whiteLabel) {
    leaveTrace('Fetching Company Auth Infos');
    yield* race([call(fetchCompanyAuthInfos), delay(LONGEST_LOOKUP)]);
  }
  yield* call(followLaunchLink);
}

/** Decides at the start whether the app opens for the saved session or for a login. Until then only a loader shows. */
export function* dispatchLoginSaga() {
  AnalyticsService.logEvent(EventName.AppLaunched);
  leaveTrace('Login Dispatch');
  yield* put(storeFlag(FLAGS.APP_DISPATCH_LOADING, true));
  // A page's address can hold a token. It leaves the view when it is read, whoever follows it later.
  void LinkingService.getInitialLink();
  try {
    for (const reset of RESETS) yield* put(reset);
    yield* call(AppStorage.removeItem, STORED_LINK);
    yield* call((yield* select(isUserAuthenticatedSelector)) ? checkSession : prepareLogin);
  } catch (error) {
    console.warn('The start-up check has failed:', getErrorMessage(error));
    leaveTrace('Failed to dispatch login');
  } finally {
    splashScreen.hide();
    leaveTrace('Login Dispatch done');
    yield* put(storeFlag(FLAGS.APP_DISPATCH_LOADING, false));
  }
}
