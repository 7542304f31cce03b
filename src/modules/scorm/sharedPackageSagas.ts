import { call, cancelled, put, type SagaGenerator, select } from 'typed-redux-saga';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { apiCall } from '@/modules/apiCall';
import { removeDownloadedStep, storeStepOffline } from '@/modules/steps/actions';
import type { StepContentAnswer } from '@/modules/steps/answers';
import { DownloadState, StepsEndpoints } from '@/modules/steps/constants';
import { buildZipFileName, isScormDownloadable } from '@/modules/steps/scormPackages';
import { archive } from '@/platform/archive';
import { files } from '@/platform/files';
import { runAlone } from '@/platform/locks';
import { staticServer } from '@/platform/staticServer';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { toFormData } from '@/utils/formData';
import { TimeHelper } from '@/utils/TimeHelper';
import { resetScormById, storeScormData } from './actions';
import { getPackageFolder } from './packageFolder';
import {
  hasOfflineProgressSelector,
  scormItemByPropsSelector,
  stepsWithProgressSelector,
  waitingProgressSelector,
} from './selectors';
import { deliverProgress, fetchScormData, keepProgress } from './sharedSagas';

/** Where a package arrives. Only when all of it is there does it take the place of the one before. */
const getArrivals = (stepId: number): string => `${getPackageFolder(stepId)}.new`;

const inTurn = <Result>(stepId: number, work: () => Promise<Result>): Promise<Result> =>
  runAlone(`package/${stepId}`, work);

async function importPackage(stepId: number, url: string, isWanted: () => boolean): Promise<string> {
  const folder = getPackageFolder(stepId);
  const arrivals = getArrivals(stepId);
  try {
    await files.remove(arrivals);
    await files.makeFolder(arrivals);
    const { uri, status } = await files.download(url, `${arrivals}/${buildZipFileName(stepId)}`);
    if (status !== 200) throw new Error(`Status ${status}`);
    const unpacked = await archive.unpack(uri, `${arrivals}/package`);
    if (!isWanted()) throw new Error('The download was cancelled');
    await files.move(unpacked, folder);
    return folder;
  } finally {
    await files.remove(arrivals);
  }
}

/** Gives the folder in which the package of a step now is, or false after a failure. Then the one before is still there. */
export function* importScormZip(stepId: number, url: string): SagaGenerator<string | false> {
  // Not any more once this workflow is cancelled, as with the end of its session.
  let isWanted = true;
  try {
    return yield* call(inTurn<string>, stepId, () => importPackage(stepId, url, () => isWanted));
  } catch (error) {
    reportFailure(`The package of step ${stepId} could not be imported:`, error);
    return false;
  } finally {
    isWanted = false;
    // Which ends the transfer.
    if (yield* cancelled()) yield* call(files.remove, getArrivals(stepId));
  }
}

/** For a step whose download was cut off when the app ended. */
export const removeArrivals = (stepId: number): Promise<boolean> =>
  inTurn(stepId, () => files.remove(getArrivals(stepId)));

function* fetchPackage(stepId: number, content: StepContentAnswer) {
  const { id, datafromlms } = (!Array.isArray(content.data) && content.data) || {};
  if (!id || !isScormDownloadable(datafromlms)) throw new Error('Only SCORM modules can be downloaded');

  // The new copy begins with what the platform knows.
  if ((yield* call(deliverProgress, stepId)) === 'unanswered') throw new Error('The progress did not arrive');
  // With progress that the platform refuses the former package is given up.
  yield* put(storeStepOffline(stepId, DownloadState.InProgress));

  const url = yield* call(apiCall<string | null>, { endpoint: `${StepsEndpoints.GetScormDownloadUrl}/${id}` });
  if (!url) throw new Error('Error fetching scorm url');
  yield* call(staticServer.prepare);
  if (!(yield* call(importScormZip, stepId, url))) throw new Error('Cannot import SCORM file');

  const opening = toFormData({ state: 'pending', date: TimeHelper.currentUtcMysqlDate() });
  yield* sendToMiddleware('POST', `/userstepstates/UniqueUSS/${stepId}`, opening);
  const progress = yield* call(fetchScormData, stepId);
  if (!progress) throw new Error('Could not get SCORM data');
  yield* put(storeScormData(stepId, progress.userstepstateId, progress.data));
}

/** Brings the package of a step onto the device, with the learner's progress in it. Throws when that fails. */
export function* handleScormDownload(stepId: number, content: StepContentAnswer): SagaGenerator<void> {
  try {
    yield* call(fetchPackage, stepId, content);
    yield* put(storeStepOffline(stepId, DownloadState.Terminated));
  } catch (error) {
    // One that was there before can still be played.
    if (yield* select(scormItemByPropsSelector, { stepId })) {
      yield* put(storeStepOffline(stepId, DownloadState.Terminated));
    } else yield* call(files.remove, getPackageFolder(stepId));
    throw error;
  }
}

/** For a package whose progress belongs to a state that is no more: it has to be downloaded again. It never fails. */
export function* dropPackage(stepId: number): SagaGenerator<void> {
  yield* put(storeStepOffline(stepId));
  yield* put(resetScormById(stepId));
  try {
    yield* call(files.remove, getPackageFolder(stepId));
  } catch (error) {
    reportFailure(`The package of step ${stepId} stays on the device:`, error);
  }
}

/** Before a package goes. Throws when its progress would be lost. */
function* secureProgress(stepId: number) {
  yield* call(keepProgress, stepId);
  const isKept = (yield* select(waitingProgressSelector, stepId)).length > 0;
  if (!isKept && (yield* select(hasOfflineProgressSelector, stepId))) throw new Error('Its progress would be lost');
}

/** The same before all packages go. */
export function* secureAllProgress(): SagaGenerator<void> {
  for (const stepId of yield* select(stepsWithProgressSelector)) yield* call(secureProgress, stepId);
}

/** Calls `onDeleted` when the package of a step is gone. It never fails. */
export function* handleDeleteScorm(stepId: number, onDeleted?: () => void): SagaGenerator<void> {
  try {
    yield* call(secureProgress, stepId);
    // A missing one is as good as deleted.
    yield* call(files.remove, getPackageFolder(stepId));
    yield* put(resetScormById(stepId));
    yield* put(removeDownloadedStep(stepId));
    onDeleted?.();
  } catch (error) {
    reportFailure(`The package of step ${stepId} could not be deleted:`, error);
  }
}
