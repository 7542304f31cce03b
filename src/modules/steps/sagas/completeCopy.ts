import type { Action } from '@reduxjs/toolkit';
import { call, race, select, spawn, take } from 'typed-redux-saga';
import { withinSession } from '@/modules/middleware/withinSession';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { removeDownloadedStep, resetStepsOffline } from '../actions';
import type { StepContentAnswer } from '../answers';
import { DownloadState } from '../constants';
import { lacksFilesSelector } from '../downloads/files';
import { DOWNLOADS } from '../downloads/kinds';
import { stepDownloadStateSelector } from '../selectors/record';
import type { StepContent } from '../types';

/** The steps whose files are on their way. */
const completing = new Set<number>();

/** Whatever becomes of it, what is there stays, and the next visit tries once more. */
function* bringFiles(stepId: number, { stepType }: StepContent, received: StepContentAnswer) {
  const kind = DOWNLOADS[stepType];
  if (!kind || completing.has(stepId)) return;
  const isRemoval = (action: Action) =>
    resetStepsOffline.match(action) || (removeDownloadedStep.match(action) && action.payload.stepId === stepId);
  completing.add(stepId);
  try {
    yield* withinSession(race([call(kind.download, stepId, stepType, received, false), take(isRemoval)]));
  } catch (error) {
    reportFailure(`What is new in step ${stepId} could not be downloaded:`, error);
  } finally {
    completing.delete(stepId);
  }
}

/**
 * Brings the files that the copy of a step lacks onto the device: an author may have put others in. Nobody waits for them.
 * The content is there as it was stored, and as the platform has sent it.
 */
export function* completeCopy(stepId: number, content: StepContent, received: StepContentAnswer) {
  const isCopied = (yield* select(stepDownloadStateSelector, stepId)) === DownloadState.Terminated;
  if (isCopied && (yield* select(lacksFilesSelector, stepId, content)))
    yield* spawn(bringFiles, stepId, content, received);
}
