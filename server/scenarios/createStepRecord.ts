import type { StepRecord } from './types';

export type KnownStep = Pick<StepRecord, 'stepId'> & Partial<Omit<StepRecord, 'id'>>;

/** One of a user's records. `index` is its place among them. */
export const createStepRecord = (known: KnownStep, index: number): StepRecord => ({
  id: 1000 + index,
  state: null,
  date: null,
  secondsSpent: 0,
  data: [],
  ...known,
});
