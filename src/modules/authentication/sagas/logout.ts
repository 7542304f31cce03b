import { call, put, select } from 'typed-redux-saga';
import { setRTL } from '@/i18n/direction';
import { isRTLLocale } from '@/i18n/locales';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { badge } from '@/platform/badge';
import { pageCookies } from '@/platform/cookies';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { KeychainHelper } from '@/services/KeychainHelper';
import { getErrorMessage } from '@/utils/errors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { clearStore, type logOut } from '../actions';
import { isUserAuthenticatedSelector, subdomainSelector } from '../selectors/session';
import { closeSocketIO, disablePushToken } from '../signals';
import { User } from '../User';

/** The next start follows the device's language again. */
function* prepareDirection() {
  setRTL(isRTLLocale(yield* select(currentLocaleSelector)));
}

/**
 * What a session leaves on the device, removed in this order. Each step gets the company whose session it was. One that
 * fails does not keep the others from their work: a feature that leaves something adds its own line.
 */
const CLEAN_UP: ((subdomain: string | null) => unknown)[] = [
  KeychainHelper.resetBiometricsCredentialsToken,
  prepareDirection,
  CrashReportService.resetUserContext,
  AnalyticsService.resetUserContext,
  () => badge.setCount(0),
  () => pageCookies?.forget(),
];

function* cleanUp(subdomain: string | null) {
  for (const step of CLEAN_UP) {
    // Some steps take seconds. What is on the device by then belongs to whoever has signed in meanwhile.
    if (yield* select(isUserAuthenticatedSelector)) return;
    try {
      yield* call(step, subdomain);
    } catch (error) {
      console.warn('A session has left something behind:', getErrorMessage(error));
    }
  }
}

/** The user is signed out as soon as this has started. */
export function* endSession() {
  const subdomain = yield* select(subdomainSelector);
  Object.assign(User, { subdomain: null, server: null, front_url: null, allowed_auths: [] });
  yield* put(disablePushToken());
  yield* put(clearStore());
  yield* put(closeSocketIO());
  yield* cleanUp(subdomain);
}

export function* logOutSaga({ payload }: ReturnType<typeof logOut>) {
  AnalyticsService.logEvent(EventName.UserLoggedOut, payload);
  // Calls that fail late ask for what has happened already. Only a login that has failed leaves something here.
  if (NavigationService.getCurrentScreen() === 'Login' && payload.referrer !== 'login') return;
  yield* call(endSession);
}
