import { fork } from 'redux-saga/effects';
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { type TranslationKey, t } from '@/i18n/i18n';
import { downloadOriginalDocument } from '@/modules/documents/actions';
import { handleScormDownload, removeArrivals } from '@/modules/scorm/sharedPackageSagas';
import { downloadSessions } from '@/modules/sessions/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';
import type { RootState } from '@/store/current';
import { downloadAllSteps, downloadStep, storeStepOffline } from '../actions';
import type { StepContentAnswer } from '../answers';
import { DownloadState, StepType } from '../constants';
import { stepDownloadStateSelector } from '../selectors/record';
import type { StepType as Kind } from '../types';
import { loadStepOnce } from './loadStepOnce';

const refuse = (reason: TranslationKey) => () => ToastsService.showError(t(reason));

/** Brings onto the device what the step's player needs, and marks the step as "terminated". Throws when that fails. */
type Download = (stepId: number, content: StepContentAnswer) => SagaGenerator<void>;

/** All other kinds are refused for now. */
const DOWNLOADS: Partial<Record<Kind, Download>> = { [StepType.Scorm]: handleScormDownload };

function* downloadStepSaga({ payload }: ReturnType<typeof downloadStep>) {
  const { trainingId, stepId, stepType, isOneStepOnly } = payload;
  const download = DOWNLOADS[stepType];
  if (!download) return refuse('downloads.single_step_download_error')();

  AnalyticsService.logEvent(EventName.StepDownloaded, { trainingId, stepId, stepType });
  yield* put(storeStepOffline(stepId, DownloadState.InProgress));
  try {
    const { content } = yield* call(loadStepOnce, trainingId, stepId);
    yield* call(download, stepId, content);
    if (isOneStepOnly) ToastsService.showSuccess(t('downloads.single_step_download_success'));
  } catch (error) {
    reportFailure(`Step ${stepId} could not be downloaded:`, error);
    ToastsService.showError(t('downloads.single_step_download_error'));
    // Unless the copy from before is still there.
    const isUnfinished = (yield* select(stepDownloadStateSelector, stepId)) === DownloadState.InProgress;
    if (isUnfinished) yield* put(storeStepOffline(stepId));
  }
}

const unfinishedStepsSelector = ({ steps }: RootState): number[] =>
  Object.entries(steps?.items ?? {}).flatMap(([id, step]) =>
    step?.downloadState === DownloadState.InProgress ? [Number(id)] : [],
  );

function* removeUnfinished() {
  try {
    for (const stepId of yield* select(unfinishedStepsSelector)) yield* call(removeArrivals, stepId);
  } catch (error) {
    reportFailure('The rest of a download stays on the device:', error);
  }
}

/** What the former run of the app has begun, as long as its marks are there. */
export const leftoverSagas = [fork(removeUnfinished)];

/** Only packages can be kept on the device yet, and whoever asks for more is told so. */
export const downloadSagas = [
  watchEvery(downloadStep, downloadStepSaga),
  watchEvery(downloadAllSteps, refuse('the_selected_steps_couldn’t_be_downloaded')),
  watchEvery(downloadSessions, refuse('something_went_wrong')),
  watchEvery(downloadOriginalDocument, refuse('something_went_wrong')),
];
