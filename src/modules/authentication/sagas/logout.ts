import { call, put, select, spawn } from 'typed-redux-saga';
import { setRTL } from '@/i18n/direction';
import { defaultLocale, isRTLLocale } from '@/i18n/locales';
import { dropLeftDrafts, keepDrafts } from '@/modules/drafts/sharedSagas';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { withinSession } from '@/modules/middleware/withinSession';
import { disablePushToken } from '@/modules/push/actions';
import { badge } from '@/platform/badge';
import { pageCookies } from '@/platform/cookies';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { notifications } from '@/platform/notifications';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CookieHelper } from '@/services/CookieHelper';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { KeychainHelper } from '@/services/KeychainHelper';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { clearStore, type logOut } from '../actions';
import { dropWaitingLink } from '../launchLink';
import { isUserAuthenticatedSelector, subdomainSelector } from '../selectors/session';
import { closeSocketIO, leaveSession } from '../signals';
import { forgetCompany } from '../User';

/** The next start is laid out for the device's language again, and speaks the app's own until somebody signs in. */
function* prepareDirection() {
  setRTL(isRTLLocale(yield* select(currentLocaleSelector)), defaultLocale);
}

/** What was downloaded. */
const FOLDERS = ['images', 'videos', 'documents', 'subtitles', 'scorm'];

/** All at once: whoever signs in next may begin to download before the last one is gone. */
async function removeDownloads(): Promise<void> {
  const removals = await Promise.allSettled(FOLDERS.map((folder) => files.remove(FILE_SYSTEM_PATH + folder)));
  const failure = removals.find((removal) => removal.status === 'rejected');
  if (failure) throw failure.reason;
}

/**
 * What a session leaves on the device, removed in this order. Each step gets the company whose session it was. One that
 * fails does not keep the others from their work: a feature that leaves something adds its own line.
 */
const CLEAN_UP: ((subdomain: string | null) => unknown)[] = [
  // Private messages can be read there, also by somebody who signs in at once.
  notifications.clear,
  removeDownloads,
  KeychainHelper.resetBiometricsCredentialsToken,
  () => pageCookies?.forgetSaved(),
  () => CookieHelper.clearCookies(),
  prepareDirection,
  CrashReportService.resetUserContext,
  AnalyticsService.resetUserContext,
  () => badge.setCount(0),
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

/** Milliseconds that the navigator gets to put other screens in the place of those of a session. */
const LEAVING_TIME = 50;

let leaving: Promise<void> = Promise.resolve();

/** Settled once the screens of the last session are gone. Those of the next one would take their places unseen. */
export const waitForScreensToLeave = () => leaving;

/** Signs the user out, and goes on before all is cleaned up. */
export function* endSession() {
  const subdomain = yield* select(subdomainSelector);
  forgetCompany();
  yield* put(disablePushToken());
  yield* put(leaveSession());
  yield* put(clearStore());
  yield* put(closeSocketIO());
  leaving = createTimeout(LEAVING_TIME);
  yield* spawn(cleanUp, subdomain);
}

/** Where a session ends by itself: whoever signs in again still gets to the page of the link, and finds what was typed. */
const INVOLUNTARY = ['login', 'Authentication Sagas', 'AuthenticatedCallLegacy'];

export function* logOutSaga({ payload }: ReturnType<typeof logOut>) {
  AnalyticsService.logEvent(EventName.UserLoggedOut, payload);
  // Calls that fail late ask for what has happened already. Only a login that has failed leaves something here.
  if (NavigationService.getCurrentScreen() === 'Login' && payload.referrer !== 'login') return;
  if (INVOLUNTARY.includes(payload.referrer)) yield* withinSession(keepDrafts());
  else {
    dropWaitingLink();
    yield* dropLeftDrafts();
  }
  yield* call(endSession);
}
