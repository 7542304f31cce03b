import { type TranslationKey, t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { DownloadState, StepStatus, StepType } from './constants';
import type { DownloadState as State, StepStatus as Status, StepRecord } from './types';

const SUBTITLES = new Map<string | undefined, TranslationKey>([
  [StepStatus.Locked, 'step_sub_locked'],
  [StepStatus.Pending, 'step_sub_in_progress'],
  [StepStatus.NotStarted, 'step_sub_to_do'],
  [StepStatus.NotAccessible, 'step_sub_to_do'],
  [StepStatus.Success, 'step_sub_finished'],
  [StepStatus.Failed, 'step_sub_finished'],
  [StepStatus.Reopened, 'to_redo'],
]);

const FINISHED = new Set<string | undefined>([StepStatus.Success, StepStatus.Failed]);

/** As long as the platform does not have the answers, it knows nothing of the learner's work. */
export const getShownStatus = ({ status, isQueued }: Pick<StepRecord, 'status' | 'isQueued'>): Status | undefined =>
  isQueued ? StepStatus.Pending : status;

/** How far the learner has come with a step. Empty for a status that is none of a step. */
export function getStepSubtitle(
  { status, isQueued, type, score }: Pick<StepRecord, 'status' | 'isQueued' | 'type' | 'score'>,
  isSyncing: boolean,
): string {
  if (isSyncing) return t('syncing');
  if (isQueued) return t('step_sub_in_progress');
  if (status === StepStatus.Pending && type === StepType.Exam) return t('step_sub_pending_correction');
  if (FINISHED.has(status) && score !== null && score !== undefined) return `${t('score')} ${score}%`;
  const key = SUBTITLES.get(status);
  return key ? t(key) : '';
}

export const getDownloadIcon = (isDownloadable: boolean, state?: State): IconName =>
  isDownloadable && state === DownloadState.Terminated ? 'fa-solid fa-cloud-check' : 'fa-solid fa-cloud-arrow-down';

export function getDownloadIconColor(isDownloadable: boolean, state?: State): string {
  if (!isDownloadable) return defaultColors.foundations.outlineCards;
  return state === DownloadState.Terminated ? defaultColors.contextual.quizGoodAnswer : defaultColors.grey.medium;
}
