import type { ScormState } from '@/modules/scorm/types';
import { DownloadState, StepStatus, StepType } from '../constants';
import { getStepIcon, isStepDownloadable } from '../kinds';
import { getDownloadIcon, getDownloadIconColor, getShownStatus, getStepSubtitle } from '../presentation';
import { getStepById, getscormItemSyncState, isStepWaiting } from '../readers';
import type { StepStatus as Status, StepsState, StepsTabItem } from '../types';

const DONE: (Status | undefined)[] = [StepStatus.Failed, StepStatus.Success, StepStatus.Pending, StepStatus.Reopened];

/** The row of a step among those of its course. Nothing for a step that is not known. */
export function formatStepForTrainingView(
  stepId: number,
  steps: StepsState,
  scorm: ScormState,
  isOnline: boolean,
): StepsTabItem | undefined {
  const step = getStepById(steps, stepId);
  if (!step?.type) return undefined;

  const { title = '', type, stepImage, downloadState } = step;
  const status = getShownStatus(step);
  const isScormSyncing = type === StepType.Scorm && getscormItemSyncState(scorm, stepId);
  const downloadable = isStepDownloadable(step);
  const isDownloaded = downloadable && downloadState === DownloadState.Terminated;
  const canAccessUI = isOnline || isDownloaded || isStepWaiting(step);
  return {
    id: stepId,
    title,
    type,
    status,
    subtitle: getStepSubtitle(step, isScormSyncing),
    icon: getStepIcon(type),
    iconDone: DONE.includes(status),
    imageExternal: stepImage,
    dowwnloadIcon: getDownloadIcon(downloadable, downloadState),
    dowwnloadIconColor: getDownloadIconColor(downloadable, downloadState),
    downloadable,
    downloadState,
    canAccessUI,
    canAccess: canAccessUI && status !== StepStatus.Locked && !isScormSyncing,
    canDownload: isOnline && downloadable && downloadState !== DownloadState.InProgress && !isScormSyncing,
    isScormSyncing,
  };
}
