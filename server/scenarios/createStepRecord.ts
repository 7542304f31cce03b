import type { StepRecord } from './types';

type Known = Pick<StepRecord, 'stepId'> & Partial<Omit<StepRecord, 'id'>>;

/** One of a user's records. `index` is its place among them. */
export const createStepRecord = (known: Known, index: number): StepRecord => ({
  id: 1000 + index,
  state: null,
  date: null,
  secondsSpent: 0,
  data: [],
  ...known,
});
