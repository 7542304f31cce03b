import { call, delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { reportFailure } from '@/services/crashReports/reportFailure';
import type { RootState } from '@/store/current';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { NavigationParams, ParentScreen } from '@/utils/navigation/routeParams';
import { explainMissing, findInFront, type Page } from '../pages';
import { isRemoteSignatureActivatedSelector } from '../selectors';
import type { SessionsState } from '../types';
import type { PendingSignatureAnswer } from './answers';
import { getSignatureErrorFlag } from './constants';
import { formatPendingSignature } from './formatters';
import type { PendingSignature } from './types';

/** Whether it is worth looking for a sheet. */
export const canSignSelector = (state: RootState): boolean =>
  isConnectedSelector(state) && isRemoteSignatureActivatedSelector(state);

/** The first half-day of a session that the learner has to sign. */
export function* getPendingSignature(sessionId: number): SagaGenerator<PendingSignature | undefined> {
  if (!(yield* select(isRemoteSignatureActivatedSelector))) return undefined;
  const path = `/sessions/getPendingSignatureInfoForSession/${sessionId}`;
  return formatPendingSignature(sessionId, yield* getFromMiddleware<PendingSignatureAnswer | null>(path));
}

/** Puts a sheet in the place of the page. */
export function* openSheet(page: Page, pendingSignature: PendingSignature, parentScreen: ParentScreen) {
  const key = findInFront(page);
  if (!key) return;
  yield* put(storeFlag(getSignatureErrorFlag(pendingSignature.sessionId), false));
  NavigationService.replaceRoute(key, 'SignAttendanceSheet', { pendingSignature, parentScreen });
}

/** Keeps the loader in view while one page takes the place of another. */
export const awaitTransition = () => delay(Metrics.NAVIGATION_TRANSITION_DURATION);

/** Opens the first sheet that waits among the sessions, and gives whether there is any. */
export function* openPendingSheet(sessionIds: number[], parentScreen: NavigationParams): SagaGenerator<boolean> {
  let isIncomplete = false;
  for (const sessionId of sessionIds) {
    const pendingSignature = yield* call(getPendingSignature, sessionId);
    if (pendingSignature?.sessionSubscriptionId) {
      yield* call(openSheet, parentScreen, pendingSignature, parentScreen);
      yield* awaitTransition();
      return true;
    }
    isIncomplete ||= Boolean(pendingSignature);
  }
  // Such a sheet could never be saved.
  if (isIncomplete) explainMissing(parentScreen, 'no_session');
  return isIncomplete;
}

/** For a module whose sessions were just loaded. It never fails. */
export function* checkPendingSignature(
  list: number[],
  items: SessionsState['items'],
  navigationParams?: NavigationParams,
): SagaGenerator<void> {
  if (!navigationParams || !(yield* select(canSignSelector))) return;
  try {
    const registered = list.filter((id) => items[id]?.sessionRegistered);
    yield* call(openPendingSheet, registered, navigationParams);
  } catch (error) {
    reportFailure('Fetch pending signature error', error);
  }
}
