import type { RootState } from '@/store/current';

export const failedTrackingTimeSelector = ({ tracking }: RootState, stepId: number): number =>
  tracking.failed?.[stepId] ?? 0;

export const wasStepOpenedSelector = ({ tracking }: RootState, stepId: number): boolean =>
  tracking.opened?.[stepId] ?? false;
