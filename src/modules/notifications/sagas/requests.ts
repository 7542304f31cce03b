/*
 * Sends the user's answer to a request and stores the status that results.
 * `updateStateNotificationSaga` lets one answer per request through, and `answerRequest` sends it
 * by way of `askIfLost`, with `askForStatus` as the means to look the status up on the platform. A
 * status from either path goes through `storeStatus`, which also marks the notification as read.
 */
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { AuthenticatedCallLegacy } from '@/modules/AuthenticatedCallLegacy';
import { Communicate } from '@/modules/Communicate';
import { flagsSelector } from '@/modules/flags/selectors';
import { showFailureAbove } from '@/modules/workflows/failures';
import { askIfLost } from '@/modules/workflows/lostAnswers';
import { onlineOrTell } from '@/modules/workflows/offline';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { isObject } from '@/utils/records';
import { markReadNotifications, updateActionStatusNotification, updateStateNotification } from '../actions';
import type { NotificationAction } from '../answers';
import {
  getNotificationFlag,
  NB_NOTIFICATIONS_PER_FETCH,
  NotificationActions,
  NotificationDefinitionId,
} from '../constants';
import { screenSelector } from '../selectors';
import { fetchPage } from './pages';

type Answer = ReturnType<typeof updateStateNotification>['payload'];

/**
 * The platform's words differ from the app's: "declined" is sent as "refused". "accepted" stays so
 * for `AccountCreatedNotifyAdmins` and becomes "validated" for other definitions.
 */
function toServerAction({ acceptNotification, notificationdefinitionId }: Answer): string {
  if (acceptNotification === 'declined') return 'refused';
  return notificationdefinitionId === NotificationDefinitionId.AccountCreatedNotifyAdmins ? 'accepted' : 'validated';
}

function* sendAnswer(answer: Answer): SagaGenerator<NotificationAction> {
  // Not every definition has an endpoint. Without one this throws before anything is sent, and no
  // status is made up.
  const request = NotificationActions[answer.notificationdefinitionId];
  if (!request) {
    const text = `The notification definition action ${answer.notificationdefinitionId} was not implemented yet.`;
    CrashReportService.captureMessage(text);
    throw new Error(text);
  }
  // The path takes the answer's `id`, while the state is keyed by `notificationId`. Mixing them up
  // would address another record.
  const path = `${request.endpoint}/${answer.id}/${toServerAction(answer)}`;
  yield* call(AuthenticatedCallLegacy, Communicate.sendWithToken, [request.method, path]);
  return answer.acceptNotification;
}

/** The answer may have arrived: what the platform holds of the request decides. */
function* askForStatus({ notificationId }: Answer, failure: unknown): SagaGenerator<NotificationAction> {
  const id = Number(notificationId);
  const { list } = yield* select(screenSelector, 'action');
  // Finds the page from the place in the held list, counting from 1. With 20 to a page, index 45
  // gives floor(2.25) + 1 = 3, and index 0 gives 1.
  const page = Math.floor(list.indexOf(id) / NB_NOTIFICATIONS_PER_FETCH) + 1;
  const status = (yield* fetchPage('action', page)).items[id]?.actionStatus;
  // No status, or "none", means that the platform has no answer on record, so the first failure is
  // thrown on rather than one of this lookup.
  if (!status || status === 'none') throw failure;
  return status;
}

/** Whether somebody else was faster. After a renewal of the tokens the refusal lies in the cause. */
const isResolved = (failure: unknown): boolean =>
  isObject(failure) &&
  (('status' in failure && failure.status === 403) || ('cause' in failure && isResolved(failure.cause)));

function* storeStatus({ notificationId }: Answer, status: NotificationAction) {
  yield* put(updateActionStatusNotification(notificationId, status));
  // Starts `markReadNotificationsSaga`, which tells the platform as well. A direct
  // `updateReadNotifications` would change the state alone.
  yield* put(markReadNotifications('action', notificationId));
}

function* answerRequest(answer: Answer) {
  const { acceptNotification: action, notificationdefinitionId: type } = answer;
  try {
    const status = yield* askIfLost(
      () => sendAnswer(answer),
      (failure) => call(askForStatus, answer, failure),
    );
    yield* storeStatus(answer, status);
    AnalyticsService.logEvent(EventName.ActionNotificationClicked, { action, type });
  } catch (error) {
    reportFailure('A request could not be answered:', error);
    // A 403, on the error itself or within its causes, stores "resolved", so the request stops
    // waiting for an answer. The failure is shown all the same, since the user's own answer did
    // not count.
    if (isResolved(error)) yield* storeStatus(answer, 'resolved');
    showFailureAbove(error);
  }
}

/** While one answer is on its way, the request takes no other. */
function* updateStateNotificationSaga({ payload }: ReturnType<typeof updateStateNotification>) {
  const { notificationId, acceptNotification } = payload;
  const flags = yield* select(flagsSelector);
  // Accepting and declining have separate flags, so both are checked: a "declined" that comes
  // while "accepted" is on its way is dropped. `watchEvery` does not keep a second run from
  // starting, hence the check here.
  if (flags[getNotificationFlag(notificationId, 'accepted')]) return;
  if (flags[getNotificationFlag(notificationId, 'declined')]) return;
  yield* whileLoading(getNotificationFlag(notificationId, acceptNotification), () => call(answerRequest, payload));
}

export const requestSagas = [watchEvery(updateStateNotification, onlineOrTell(updateStateNotificationSaga))];
