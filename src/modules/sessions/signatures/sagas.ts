import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { withinSession } from '@/modules/middleware/withinSession';
import { wakeSender } from '@/modules/outbox/actions';
import { judge } from '@/modules/outbox/failures';
import { holdRecord, releaseRecord } from '@/modules/outbox/holds';
import { deliver, keepWork } from '@/modules/outbox/sharedSagas';
import { userIdSelector } from '@/modules/profile/selectors';
import { showFailure } from '@/modules/workflows/failures';
import { findOut } from '@/modules/workflows/lostAnswers';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getErrorMessage } from '@/utils/errors';
import { toFormData } from '@/utils/formData';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { ParentScreen, RouteParams } from '@/utils/navigation/routeParams';
import { findInFront, type Page, replaceMissing } from '../pages';
import { isRemoteSignatureActivatedSelector } from '../selectors';
import { checkPendingSignature, checkPendingSignatureByToken, confirmAttendance, saveSignature } from './actions';
import type { PendingSignatureAnswer, SavedSignatureAnswer } from './answers';
import { getSignatureErrorFlag, getSignaturesFlagKey } from './constants';
import { formatPendingSignature, isStillPending } from './formatters';
import { awaitTransition, canSignSelector, getPendingSignature, openPendingSheet, openSheet } from './sharedSagas';
import type { Attendance, PendingSignature } from './types';

/** For the trail of crash reports alone: a console would show what stands in the addresses. */
const note = (text: string, error: unknown): void =>
  CrashReportService.captureGeneralBreadcrumb(`${text}: ${getErrorMessage(error)}`);

// Looking for a sheet.

function* checkPendingSignatureSaga({ payload }: ReturnType<typeof checkPendingSignature>) {
  const { sessionId, navigationParams } = payload;
  const loading = getSignaturesFlagKey('FETCH_LOADING', sessionId);
  if ((yield* select(flagSelector, loading)) || !(yield* select(canSignSelector))) return;

  yield* whileLoading(loading, function* look() {
    try {
      if (yield* call(openPendingSheet, [sessionId], navigationParams)) return;
    } catch (error) {
      note('Pending signature', error);
    }
    replaceMissing(navigationParams, 'no_session_signature');
  });
}

/** For the link of a mail. */
function* getPendingSignatureByToken(
  sessionId: number,
  signatureToken: string,
  data = '',
): SagaGenerator<PendingSignature | undefined> {
  const [token, details] = [signatureToken, data].map(encodeURIComponent);
  const check = yield* getFromMiddleware<{ isValid?: unknown } | null>(
    `/tokens/getIsValid?token=${token}&type=sign_attendance`,
  );
  if (!check?.isValid) return undefined;
  const answer = yield* getFromMiddleware<PendingSignatureAnswer | null>(
    `/sessions/accessSignatureFromAttendanceEmail?token=${token}&data=${details}`,
  );
  const pendingSignature = formatPendingSignature(sessionId, answer);
  return pendingSignature && { ...pendingSignature, salt: encodeURIComponent(pendingSignature.salt) };
}

function* checkPendingSignatureByTokenSaga({ payload }: ReturnType<typeof checkPendingSignatureByToken>) {
  const { sessionId, signatureToken, data } = payload;
  const page: Page = { routeName: 'SignAttendanceSheetVerify', routeParams: { signatureToken, origin: 'deepLink' } };
  if (!(yield* select(isConnectedSelector))) return replaceMissing(page, 'no_connection');
  if (!(yield* select(isRemoteSignatureActivatedSelector))) return replaceMissing(page, 'remote_signature_deactivated');
  if (!sessionId || !signatureToken) return replaceMissing(page, 'no_session_signature');

  const loading = getSignaturesFlagKey('FETCH_LOADING', sessionId);
  return yield* whileLoading(loading, function* look() {
    try {
      const pendingSignature = yield* call(getPendingSignatureByToken, sessionId, signatureToken, data);
      if (!pendingSignature?.sessionSubscriptionId) throw new Error('There is nothing to sign');
      yield* openSheet(page, pendingSignature, { routeName: 'Main', routeParams: {} });
      yield* awaitTransition();
    } catch (error) {
      note('Signature from a mail', error);
      replaceMissing(page, 'no_session_signature');
    }
  });
}

// Signing.

type Signature = ReturnType<typeof saveSignature>['payload'];

/** How far the signature of a sheet has come. */
interface Progress {
  /** The number of steps that are done. */
  steps: number;
  /** What the platform hears after the signature. The salt is the one that it knows: it may have asked anew. */
  attendance: Attendance;
  /** Under which the outbox keeps the attendance. */
  recordId?: string;
}

/** Of the open sheets, by their salts. What was drawn is in none of them: only the platform keeps that. */
const sheets = new Map<string, Progress>();

function* postSignature({ signatureBase64, sessionId, sessionSubscriptionId, period }: Signature, salt: string) {
  const data = {
    signature: signatureBase64,
    salt,
    iduser: yield* select(userIdSelector),
    idsession: sessionId,
    idsessionsubscription: sessionSubscriptionId,
    period,
  };
  const path = '/sessionsignatures/postSignatureNoAuth';
  const answer = yield* sendToMiddleware<SavedSignatureAnswer | null>('POST', path, toFormData({ data }));
  if (!answer?.id) throw new Error('The platform does not say that it has the signature');
}

/** From now on the learner may leave the sheet. */
const letLeave = (sessionId: number) => put(storeFlag(getSignatureErrorFlag(sessionId), true));

function* sign(progress: Progress, signature: Signature) {
  const { attendance } = progress;
  const { sessionId } = signature;
  if (attendance.isUncertain) {
    const pending = yield* findOut(() => getPendingSignature(sessionId));
    attendance.isUncertain = false;
    if (!isStillPending(pending, attendance)) return;
    attendance.salt = pending.salt;
    progress.recordId = undefined;
  }
  try {
    yield* call(postSignature, signature, attendance.salt);
  } catch (error) {
    const look = function* look() {
      if (isStillPending(yield* call(getPendingSignature, sessionId), attendance)) throw error;
    };
    attendance.isUncertain = judge(error) !== 'refused';
    // Whoever has signed in another tab meanwhile has nothing left to sign here.
    if (!attendance.isUncertain) return yield* look();
    // Whoever leaves the sheet now may have signed, and is not asked again.
    const id = yield* call(keepWork, confirmAttendance({ ...attendance }));
    progress.recordId = id;
    // The outbox would ask at once, while the platform may still be at the signature, and give up the attendance.
    if (id) holdRecord(id);
    yield* letLeave(sessionId);
    try {
      yield* findOut(look, error);
    } finally {
      if (id) releaseRecord(id);
      yield* put(wakeSender());
    }
  }
}

/** The outbox goes on when the learner leaves the sheet, or the platform has no time. */
function* attend(progress: Progress) {
  progress.recordId ??= yield* call(keepWork, confirmAttendance({ ...progress.attendance }));
  if (!progress.recordId) return;
  const outcome = yield* withinSession(deliver(progress.recordId));
  if (outcome !== 'refused') return;
  progress.recordId = undefined;
  throw new Error('The attendance was refused');
}

const STEPS = [sign, attend];

/** Nothing is done yet. The date is that of the sheet in front. */
function begin({ salt, sessionId, sessionSubscriptionId, period, parentScreen }: Signature): Progress {
  const sheet: Partial<RouteParams['SignAttendanceSheet']> =
    NavigationService.navigationRef.getCurrentRoute()?.params ?? {};
  const sessionDate = sheet.pendingSignature?.sessionDate;
  const trainingId = 'trainingId' in parentScreen.routeParams ? parentScreen.routeParams.trainingId : undefined;
  const attendance = { salt, sessionId, sessionSubscriptionId, period, sessionDate, trainingId, isUncertain: false };
  return { steps: 0, attendance };
}

/** Does what is left to do for the sheet, and gives the next one that waits. */
function* send(signature: Signature): SagaGenerator<PendingSignature | undefined> {
  const { salt, sessionId } = signature;
  const progress = sheets.get(salt) ?? begin(signature);
  sheets.set(salt, progress);
  for (const step of STEPS.slice(progress.steps)) {
    yield* call(step, progress, signature);
    progress.steps += 1;
  }
  return yield* findOut(() => getPendingSignature(sessionId));
}

function* goBackTo({ routeName, routeParams }: ParentScreen, key: string) {
  // From a mail: the tabs lie below, whatever is between.
  if (routeName === 'Main') NavigationService.navigate('Main');
  else NavigationService.replaceRoute(key, routeName, { ...routeParams, origin: 'signature' });
  yield* awaitTransition();
}

/** A sheet that lies below another page stays. What is done for it is known, so the next press leads on. */
function* leaveSheet({ salt, parentScreen }: Signature, next: PendingSignature | undefined) {
  const sheet: Page = { routeName: 'SignAttendanceSheet', routeParams: { pendingSignature: { salt } } };
  const key = findInFront(sheet);
  if (!key) return;
  sheets.delete(salt);
  if (next?.sessionSubscriptionId) yield* call(openSheet, sheet, next, parentScreen);
  else yield* call(goBackTo, parentScreen, key);
}

function* saveSignatureSaga({ payload }: ReturnType<typeof saveSignature>) {
  const { sessionId } = payload;
  const loading = getSignaturesFlagKey('SAVE_LOADING', sessionId);
  if (yield* select(flagSelector, loading)) return;
  yield* whileLoading(loading, function* save() {
    try {
      if (!(yield* select(isConnectedSelector))) throw new Error('There is no network');
      if (!(yield* select(isRemoteSignatureActivatedSelector))) throw new Error('Nobody signs in the app any more');
      const next = yield* call(send, payload);
      yield* call(leaveSheet, payload, next);
      yield* call(ToastsService.showSuccess, t('signature_saved_successfully'));
    } catch (error) {
      note('Signature', error);
      yield* letLeave(sessionId);
      showFailure(error);
    }
  });
}

export const signatureSagas = [
  watchEvery(checkPendingSignature, checkPendingSignatureSaga),
  watchEvery(checkPendingSignatureByToken, checkPendingSignatureByTokenSaga),
  watchEvery(saveSignature, saveSignatureSaga),
];
