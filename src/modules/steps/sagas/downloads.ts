/*
 * Downloads steps for use without a network, one by one or as a whole course, and deletes them
 * again. Both ways of downloading a step share one routine, which marks the step as in progress in
 * the store and clears that mark when it ends, whether by success, failure or cancellation. The
 * mark also keeps two requests from fetching the same step at once. Removing all downloads ends a
 * download that is under way. Marks that outlive a run of the app tell the leftover sagas what to
 * clean up.
 */
import { fork } from 'redux-saga/effects';
import { all, call, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { resetModuleOfflineById } from '@/modules/courseModules/actions';
import { moduleDownloadStateSelector } from '@/modules/courseModules/selectors';
import { RELATIVE_DOCUMENT_DIRECTORY_PATH } from '@/modules/documents/constants';
import { getRelativeDirectoryPath } from '@/modules/media/files';
import { removeLeftFiles } from '@/modules/media/sharedDownloadSagas';
import { withinSession } from '@/modules/middleware/withinSession';
import { removeArrivals } from '@/modules/scorm/sharedPackageSagas';
import { downloadSessions } from '@/modules/sessions/sharedSagas';
import { showDeviceFailure } from '@/modules/workflows/failures';
import { withLoading } from '@/modules/workflows/loading';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { delayToast } from '@/services/toasts/delayToast';
import { increaseDurationByText, ToastsService } from '@/services/toasts/ToastsService';
import type { RootState } from '@/store/current';
import {
  deleteDownloadedSteps,
  downloadAllSteps,
  downloadStep,
  removeDowloadedSteps,
  resetStepsOffline,
  storeStepOffline,
} from '../actions';
import { DownloadState, FLAGS } from '../constants';
import { stepDownloadStateSelector, stepSelector } from '../selectors/record';
import { handleDeleteStep, handleDownload, removeDownloadedSteps } from '../sharedDownloadSagas';
import type { StepsTabItem } from '../types';
import { loadStepOnce } from './loadStepOnce';

type Step = Omit<ReturnType<typeof downloadStep>['payload'], 'isOneStepOnly'>;

/** Gives whether the step is on the device now. Never throws. */
function* bringStep({ trainingId, stepId, stepType }: Step): SagaGenerator<boolean> {
  // Logged before anything is fetched, so attempts that fail later are counted too.
  AnalyticsService.logEvent(EventName.StepDownloaded, { trainingId, stepId, stepType });
  const former = yield* select(stepDownloadStateSelector, stepId);
  // As long as nothing of it was touched, a copy from before stays.
  let rest = former === DownloadState.Terminated ? former : undefined;
  yield* put(storeStepOffline(stepId, DownloadState.InProgress));
  try {
    const { content } = yield* call(loadStepOnce, trainingId, stepId);
    // From here on the files themselves may change, so the older copy can no longer be vouched
    // for. This stands before the download because a cancellation can strike in the middle of it.
    // A step that was complete keeps its mark when only its content fails to load, but loses it
    // when its files fail.
    rest = undefined;
    // An incomplete download is turned into an error, so that it is reported and answered with
    // false just like a thrown one.
    if (yield* call(handleDownload, stepId, stepType, content)) return true;
    throw new Error('Not all of it has arrived');
  } catch (error) {
    reportFailure(`Step ${stepId} could not be downloaded:`, error);
    return false;
  } finally {
    // Also when it was cancelled. After the end of its session the mark is gone already.
    const isUnfinished = (yield* select(stepDownloadStateSelector, stepId)) === DownloadState.InProgress;
    // Only a mark that is still in progress is replaced. One that was set to something else
    // meanwhile keeps its value.
    if (isUnfinished) yield* put(storeStepOffline(stepId, rest));
  }
}

/** Brings something, unless the learner has asked for it by its own control meanwhile. */
function* bringOnce(
  stateSelector: (state: RootState, id: number) => unknown,
  id: number,
  bring: () => SagaGenerator<boolean>,
): SagaGenerator<boolean> {
  for (;;) {
    const state = yield* select(stateSelector, id);
    if (state === DownloadState.Terminated) return true;
    // Neither complete nor in progress means that nobody else is at it. This is also the way taken
    // when the other download has failed: its mark is cleared, and the step is tried once more
    // here.
    if (state !== DownloadState.InProgress) return yield* bring();
    // Wakes on whatever action comes next and reads the mark again, because the end of the other
    // download has no action of its own to wait for.
    yield* take('*');
  }
}

function* downloadStepSaga({ payload: { isOneStepOnly, ...step } }: ReturnType<typeof downloadStep>) {
  // Whoever presses twice wants it once.
  if ((yield* select(stepDownloadStateSelector, step.stepId)) === DownloadState.InProgress) return;
  // A failure is told in either case, but success only for a single step.
  if (!(yield* call(bringStep, step))) ToastsService.showError(t('downloads.single_step_download_error'));
  else if (isOneStepOnly) ToastsService.showSuccess(t('downloads.single_step_download_success'));
}

/** Shows what is about to begin, and waits until it was read. */
function* announce(text: string) {
  ToastsService.showInfo(text);
  yield* call(delayToast, increaseDurationByText(text));
}

type Course = ReturnType<typeof downloadAllSteps>['payload'];

/**
 * An element must appear in both lists, and an absent canDownload counts as permission. With
 * elements 1, 2 and 3 on the page and [3, 1] as downloadable, the result is 1, 3, in the order of
 * the page.
 */
const listElements = ({ downloadableStepsList, stepsToDownload }: Course): StepsTabItem[] =>
  stepsToDownload
    .flatMap(({ data }) => data)
    .filter(({ id, canDownload }) => canDownload !== false && downloadableStepsList.includes(id));

/**
 * Sessions are marked on their module and not on a step, so they need another selector as well as
 * another saga. The call is wrapped in a function because bringOnce may find that it is not
 * needed.
 */
const bringElement = (trainingId: number, { id, type }: StepsTabItem): SagaGenerator<boolean> =>
  type === 'sessions'
    ? bringOnce(moduleDownloadStateSelector, id, () => call(downloadSessions, id))
    : bringOnce(stepDownloadStateSelector, id, () => call(bringStep, { trainingId, stepId: id, stepType: type }));

const downloadCourse = withLoading({ loading: FLAGS.STEPS_OFFLINE_DOWNLOADING }, function* (course: Course) {
  yield* call(announce, t('steps_are_being_downloaded'));
  const elements = listElements(course);
  let count = 0;
  // One after the other, not side by side. A step that fails gives false and lets the next one
  // begin.
  for (const element of elements) if (yield* bringElement(course.trainingId, element)) count += 1;

  // With 4 of 5 elements the learner sees the error. An empty list gives 0 of 0, which the first
  // condition keeps from passing as a success.
  if (count > 0 && count === elements.length)
    AnalyticsService.logEvent(EventName.AllStepsDownloaded, { numberOfSteps: count });
  else ToastsService.showError(t('the_selected_steps_couldn’t_be_downloaded'));
});

type Selection = ReturnType<typeof deleteDownloadedSteps>['payload'];

/** Gives the number of steps that are gone. */
function* deleteSelection({ stepIds, hideToast, sessionsModuleIds = [] }: Selection): SagaGenerator<number> {
  if (!hideToast) yield* call(announce, t('downloads.steps_are_being_deleted'));
  let count = 0;
  // Handed to handleDeleteStep, so a step counts only when that saga calls back, not merely
  // because it was asked for.
  const onDeleted = () => {
    count += 1;
  };
  // The deletions run side by side, and the count is read only after the last has ended. An id
  // without a record in the store is passed over and not counted, so the result can be smaller
  // than the list.
  yield* all(
    stepIds.map(function* deleteStep(id) {
      const step = yield* select(stepSelector, id);
      if (step) yield* call(handleDeleteStep, { ...step, id }, onDeleted);
    }),
  );
  // Modules are reset by plain actions that report nothing back, so they are not part of the
  // returned number.
  for (const id of sessionsModuleIds) yield* put(resetModuleOfflineById(id));
  return count;
}

/**
 * For 3 steps and 2 modules, 3 deleted steps give a success that speaks of 5, and 1 deleted step
 * gives an error that speaks of 2. With modules alone, 0 of 0 steps is a success. Without modules,
 * 0 deleted steps lead to the general error.
 */
function showDeletion(deleted: number, steps: number, modules: number): void {
  if (deleted === 0 && modules === 0) ToastsService.showError(t('downloads.something_went_wrong_deleting_steps'));
  else if (deleted === steps)
    ToastsService.showSuccess(t('downloads.steps_deleted_successfully', { count: steps + modules }));
  else ToastsService.showError(t('downloads.something_went_wrong_when_deleting_steps', { count: steps - deleted }));
}

const deleteVisibly = withLoading({ loading: FLAGS.DELETE_OFFLINE_STEPS_LOADING }, function* (selection: Selection) {
  const { stepIds, sessionsModuleIds = [] } = selection;
  const deletedSteps = yield* call(deleteSelection, selection);
  AnalyticsService.logEvent(EventName.StepsDownloadedRemoved, { origin: 'MyDownloads', deletedSteps });
  showDeletion(deletedSteps, stepIds.length, sessionsModuleIds.length);
});

const removeAll = withLoading({ loading: FLAGS.DOWNLOADED_STEPS_REMOVE_LOADING }, function* () {
  // The saga answers with success or failure, and the event below is logged for both.
  if (yield* call(removeDownloadedSteps)) ToastsService.showSuccess(t('remove_downloaded_trainings_ok'));
  else showDeviceFailure();
  AnalyticsService.logEvent(EventName.StepsDownloadedRemoved);
});

/**
 * Keys of the record are strings, so they are turned back into numbers for the sagas that take a
 * step id.
 */
const unfinishedStepsSelector = ({ steps }: RootState): number[] =>
  Object.entries(steps?.items ?? {}).flatMap(([id, step]) =>
    step?.downloadState === DownloadState.InProgress ? [Number(id)] : [],
  );

function* removeUnfinished() {
  try {
    // The ids are read once before the first removal, so a download that begins during the loop is
    // not drawn in.
    for (const stepId of yield* select(unfinishedStepsSelector)) yield* call(removeArrivals, stepId);
  } catch (error) {
    // An error that left a forked saga would end its parent and the sagas beside it, so it is only
    // reported.
    reportFailure('The rest of a download stays on the device:', error);
  }
}

/**
 * A mark of whatever kind is enough here, also that of an unfinished download.
 */
const hasDownloadsSelector = ({ steps }: RootState): boolean =>
  Object.values(steps?.items ?? {}).some((step) => step?.downloadState);

const FOLDERS = [
  ...(['images', 'videos', 'subtitles'] as const).map((kind) => getRelativeDirectoryPath(kind, 'step')),
  // Documents of the document store lie beside the folder of steps.
  RELATIVE_DOCUMENT_DIRECTORY_PATH,
];

function* removeHalfFiles() {
  // Without any mark the records may be missing, too, and every file would go.
  if (!(yield* select(hasDownloadsSelector))) return;
  try {
    yield* call(removeLeftFiles, FOLDERS);
  } catch (error) {
    reportFailure('Files that nobody needs stay on the device:', error);
  }
}

/** What the former run of the app has begun, as long as its marks are there. */
export const leftoverSagas = [fork(removeUnfinished), fork(removeHalfFiles)];

/** Whoever removes all downloads ends those that are under way. */
const untilRemoval = (download: SagaGenerator<void>) => withinSession(race([download, take(resetStepsOffline)]));

/**
 * Only the downloads race against resetStepsOffline. Losing that race cancels them, which runs the
 * finally block of bringStep. A deletion with hideToast goes straight to deleteSelection, without
 * loading flag, event or closing message.
 */
export const downloadSagas = [
  watchEvery(downloadStep, (action: ReturnType<typeof downloadStep>) => untilRemoval(call(downloadStepSaga, action))),
  watchLatest(downloadAllSteps, ({ payload }: ReturnType<typeof downloadAllSteps>) =>
    untilRemoval(call(downloadCourse, payload)),
  ),
  watchEvery(deleteDownloadedSteps, ({ payload }: ReturnType<typeof deleteDownloadedSteps>) =>
    withinSession(call(payload.hideToast ? deleteSelection : deleteVisibly, payload)),
  ),
  watchLatest(removeDowloadedSteps, () => withinSession(call(removeAll))),
];
