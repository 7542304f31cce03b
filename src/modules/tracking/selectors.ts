import type { RootState } from '@/store/current';

export const failedTrackingTimeSelector = ({ tracking }: RootState, stepId: number): number =>
  tracking.failed?.[stepId] ?? 0;
