import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { whileLoading } from '@/modules/catalog/loading';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { judge } from '@/modules/outbox/failures';
import { userIdSelector } from '@/modules/profile/selectors';
import { watchEvery } from '@/modules/workflows/watchers';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getErrorMessage } from '@/utils/errors';
import { toFormData } from '@/utils/formData';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { TimeHelper } from '@/utils/TimeHelper';
import { findInFront, type Page, replaceMissing } from '../pages';
import { isAutomaticAttendanceSelector, isRemoteSignatureActivatedSelector } from '../selectors';
import { checkPendingSignature, checkPendingSignatureByToken, saveSignature } from './actions';
import type { PendingSignatureAnswer, SavedSignatureAnswer } from './answers';
import { getSignatureErrorFlag, getSignaturesFlagKey } from './constants';
import { encodeOnce, formatPendingSignature } from './formatters';
import { awaitTransition, canSignSelector, getPendingSignature, openPendingSheet, openSheet } from './sharedSagas';
import type { ParentScreen, PendingSignature } from './types';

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
  /** What the sheet asks for. */
  date?: string;
  /** The number of steps that are done. */
  steps: number;
  /** The one that the platform knows: it may have asked anew. */
  salt: string;
  /** Whether the platform may have the signature, although its answer never came. */
  isUncertain: boolean;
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

/** The half-days of two days can have the same name. */
const isOfSheet = (pending: PendingSignature, { sessionSubscriptionId, period }: Signature, date?: string): boolean =>
  String(pending.sessionSubscriptionId) === String(sessionSubscriptionId) &&
  String(pending.period) === String(period) &&
  (!date || TimeHelper.isSameDay(pending.sessionDate, date));

function* sign(signature: Signature, progress: Progress) {
  if (progress.isUncertain) {
    const pending = yield* call(getPendingSignature, signature.sessionId);
    if (!pending || !isOfSheet(pending, signature, progress.date)) return;
    progress.salt = pending.salt;
  }
  try {
    yield* call(postSignature, signature, progress.salt);
  } catch (error) {
    progress.isUncertain = judge(error) !== 'refused';
    throw error;
  }
}

/** Where the company wants it, whoever has signed was there. */
function* attend({ sessionId, sessionSubscriptionId, period }: Signature, { salt }: Progress) {
  if (!(yield* select(isAutomaticAttendanceSelector))) return;
  const userId = yield* select(userIdSelector);
  const query = [
    `salt=${encodeOnce(salt)}`,
    `iduser=${userId}`,
    `idsession=${sessionId}`,
    `idsessionsubscription=${sessionSubscriptionId}`,
    `period=${period}`,
  ].join('&');
  const isFull = yield* getFromMiddleware(`/sessionsignatures/isFull?${query}`);
  const form = toFormData({
    noAuthRequest: true,
    ...(isFull ? { user: userId, idss: sessionSubscriptionId, action: 'yes' } : {}),
  });
  yield* sendToMiddleware('POST', `/trainings/Training/trainingSessionAttended/${sessionId}`, form);
}

const STEPS = [sign, attend];

/** The one that was just signed. */
function readSheet() {
  const params: Partial<RouteParams['SignAttendanceSheet']> =
    NavigationService.navigationRef.getCurrentRoute()?.params ?? {};
  return params.pendingSignature;
}

/** Does what is left to do for the sheet, and gives the next one that waits. */
function* send(signature: Signature): SagaGenerator<PendingSignature | undefined> {
  const { salt, sessionId } = signature;
  const progress = sheets.get(salt) ?? { date: readSheet()?.sessionDate, steps: 0, salt, isUncertain: false };
  sheets.set(salt, progress);
  for (const step of STEPS.slice(progress.steps)) {
    yield* call(step, signature, progress);
    progress.steps += 1;
  }
  return yield* call(getPendingSignature, sessionId);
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

/** From now on the learner may leave the sheet. */
function* showFailure(sessionId: number, text: 'no_connection' | 'something_went_wrong') {
  yield* put(storeFlag(getSignatureErrorFlag(sessionId), true));
  yield* call(ToastsService.showError, t(text));
}

function* saveSignatureSaga({ payload }: ReturnType<typeof saveSignature>) {
  const { sessionId } = payload;
  const loading = getSignaturesFlagKey('SAVE_LOADING', sessionId);
  if (yield* select(flagSelector, loading)) return;
  if (!(yield* select(isConnectedSelector))) return yield* showFailure(sessionId, 'no_connection');

  yield* whileLoading(loading, function* save() {
    try {
      if (!(yield* select(isRemoteSignatureActivatedSelector))) throw new Error('Nobody signs in the app any more');
      const next = yield* call(send, payload);
      yield* call(leaveSheet, payload, next);
      yield* call(ToastsService.showSuccess, t('signature_saved_successfully'));
    } catch (error) {
      note('Signature', error);
      yield* showFailure(sessionId, 'something_went_wrong');
    }
  });
}

export const signatureSagas = [
  watchEvery(checkPendingSignature, checkPendingSignatureSaga),
  watchEvery(checkPendingSignatureByToken, checkPendingSignatureByTokenSaga),
  watchEvery(saveSignature, saveSignatureSaga),
];
