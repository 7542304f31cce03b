import { StepStatus } from '@/modules/steps/constants';
import type { StepStatus as Status } from '@/modules/steps/types';
import { createValue } from '@/utils/value';
import { MyTrainingListTypesProgress } from './listTypes';
import type { TrainingsProgress } from './types';

/** How often the platform has told of new progress. Pages that show some follow it: what they have asked for is older. */
export const standingNews = createValue(0);

const { NotStarted, InProgress, Finished } = MyTrainingListTypesProgress;

const BEGUN: Status[] = [StepStatus.Pending, StepStatus.Success, StepStatus.Failed];

/** The list that the platform has a course in. */
export function findList(progress: number | null, steps: Record<string, { status?: Status }>): TrainingsProgress {
  if (progress === 100) return Finished;
  const hasBegun = Boolean(progress) || Object.values(steps).some(({ status }) => status && BEGUN.includes(status));
  return hasBegun ? InProgress : NotStarted;
}
