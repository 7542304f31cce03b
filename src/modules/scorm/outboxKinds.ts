/*
 * Brings what a package recorded on the device to the platform through the outbox. The recorded
 * values are copied from the store into a record, which is posted as a form. An accepted answer
 * replaces the platform's copy in the store and removes just what was sent. Where a call may have
 * arrived unheard, the total time in the platform's copy decides, so that no minutes count twice.
 * The marks for syncing and queued in the store follow each record.
 */
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getSetting } from '@/config/buildSettings';
import { t } from '@/i18n/i18n';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { primaryColorSelector } from '@/modules/customization/selectors';
import { Refused } from '@/modules/outbox/failures';
import type { OutboxKind } from '@/modules/outbox/types';
import { userIdSelector } from '@/modules/profile/selectors';
import { stepSelector } from '@/modules/steps/selectors/record';
import { trainingTitleSelector } from '@/modules/trainings/selectors';
import { updateTrainingOnce } from '@/modules/trainings/sharedSagas';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { NotificationsService } from '@/services/NotificationsService';
import { getPersistor } from '@/store/current';
import { deepEqual } from '@/utils/deepEqual';
import {
  type sendOfflineInfoToServer,
  storeArrivedProgress,
  storeScormItemQueuedState,
  storeScormItemSyncState,
} from './actions';
import type { ScormDataAnswer } from './answers';
import { formatScormData, formatSyncRecord, hasSameTime, selectTotalTimes, toSyncForm } from './formatters';
import { hasOfflineProgressSelector, scormItemByPropsSelector, waitingProgressSelector } from './selectors';
import { dropPackage } from './sharedPackageSagas';
import { fetchScormData, inTurnOfState } from './sharedSagas';
import type { CmiMap, RecordedProgress } from './types';

/** Why no progress is taken any more: the platform has no such state of the learner. */
const LOST_STATES: (string | null | undefined)[] = ['uss_not_found', 'invalid_uss'];

/**
 * The platform can refuse in an answer of status 200. With status 500 the error passes for a
 * server failure, so the record stays and is tried again.
 */
const beBusy = (reason: string): Error => Object.assign(new Error(reason), { status: 500 });

/** The platform has it. The device has to know that before the record goes, or the next start sends the same again. */
function* settleProgress(progress: RecordedProgress, copy: CmiMap) {
  // The whole record is handed over as what was sent, so values recorded during the call stay for
  // the next one.
  yield* put(storeArrivedProgress(progress.stepId, copy, progress));
  // A failed write is swallowed here: the platform has taken the progress, and an error would make
  // the call look failed.
  yield* call(() => Promise.allSettled([getPersistor()?.flush('scorm')]));
}

function* sendProgress(progress: RecordedProgress) {
  const { stepId } = progress;
  // The state's id goes into the address, the rest into the form.
  const { userstepstateId, ...record } = formatSyncRecord(progress);
  const path = `/scormitems/syncFromMobile/${encodeURIComponent(userstepstateId)}`;
  // Calls for one state wait for each other, so older values from the online player cannot
  // overtake these.
  const answer = yield* inTurnOfState(userstepstateId, () =>
    sendToMiddleware<ScormDataAnswer | null>('POST', path, toSyncForm(record)),
  );
  // An empty answer matches neither this nor a lost state, and so counts as busy.
  if (answer?.success === true) {
    yield* call(settleProgress, progress, formatScormData(answer.data));
  } else if (LOST_STATES.includes(answer?.error_message)) {
    // Without its state the package can never deliver, so it leaves the device. Refused then takes
    // the record out of the outbox instead of trying again.
    yield* call(dropPackage, stepId);
    throw new Refused(`The platform has no such state: ${answer?.error_message}`);
  } else throw beBusy(`The platform has not taken the progress: ${answer?.error_message}`);
}

function* notify({ trainingId, stepTitle }: RecordedProgress, id: string) {
  if (!getSetting('enableRemoteNotifications')) return;
  const title = yield* select(trainingTitleSelector, trainingId);
  const userId = yield* select(userIdSelector);
  yield* call(
    NotificationsService.createAndDisplayNotification,
    t('scorm_sync_title', { stepTitle }),
    t('scorm_sync_body', { stepTitle }),
    { notificationKey: 'scormSync', userId, trainingId, title, type: 'scormSync' },
    // Two tabs have one thing to say.
    `scorm-${id}`,
    yield* select(primaryColorSelector),
  );
}

/** What a package has recorded on the device. */
export const offlineProgress: OutboxKind<ReturnType<typeof sendOfflineInfoToServer>, RecordedProgress> = {
  // Nothing has to be merged: a copy holds all that the device has recorded and not yet delivered.
  join: (_, own) => own,
  *copy({ payload: { trainingId, stepId } }) {
    const item = yield* select(scormItemByPropsSelector, { stepId });
    // Without an item the copy goes on, and a record that already waits is left as it is.
    if (item && !(yield* select(hasOfflineProgressSelector, stepId))) return undefined;

    const { userstepstateId = 0, offlineData = {}, offlineUIs = [] } = item ?? {};
    const waiting = yield* select(waitingProgressSelector, stepId);
    const newest = waiting.at(-1)?.content;
    // Saving twice without new values must not queue the same progress again.
    const hasAll = !item || deepEqual([newest?.offlineData, newest?.offlineUIs], [offlineData, offlineUIs]);
    if (newest && hasAll) return undefined;

    // One that was begun arrives before this one, with all the time until then.
    const begun = waiting.findLast(({ tries }) => tries > 0)?.content;
    // The time to count from. If a begun record holds 1 minute and the device now has 3, this one
    // reports 2. Its offline values come last in the merge because they are later than the
    // platform's copy it started from.
    const data = selectTotalTimes({ ...(begun?.data ?? item?.data), ...begun?.offlineData });
    const step = yield* select(stepSelector, stepId);
    const stepTitle = step?.title || step?.content?.stepTitle || '';
    return {
      line: `scorm/${stepId}`,
      content: { title: stepTitle, trainingId, stepId, stepTitle, userstepstateId, data, offlineData, offlineUIs },
    };
  },
  // The failure is thrown on for the outbox to judge, and the syncing mark goes either way.
  *send({ content }) {
    yield* put(storeScormItemSyncState(content.stepId, true));
    try {
      yield* call(sendProgress, content);
    } catch (error) {
      reportFailure('Error in sendOfflineInfoToServerSaga', error);
      throw error;
    } finally {
      yield* put(storeScormItemSyncState(content.stepId, false));
    }
  },
  *hasArrived({ content }): SagaGenerator<boolean> {
    const current = yield* call(fetchScormData, content.stepId);
    // Sent once more, the same minutes would count twice.
    if (current === undefined) throw beBusy('The platform does not tell what it has');
    // The sent total of 2 minutes against 2 in the copy leaves no difference: it has arrived. A
    // learner without a state, or a record without new time, gives false.
    if (!current || !hasSameTime(current.data, content)) return false;
    yield* call(settleProgress, content, current.data);
    return true;
  },
  *settle({ id, content }, outcome) {
    const { stepId, trainingId } = content;
    // A later record of the same step may still wait, so the mark follows the list and not this
    // outcome.
    const waiting = yield* select(waitingProgressSelector, stepId);
    yield* put(storeScormItemQueuedState(stepId, waiting.length > 0));
    if (outcome !== 'accepted') return;
    yield* call(updateTrainingOnce, trainingId);
    yield* call(notify, content, id);
  },
};
