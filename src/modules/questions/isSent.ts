import { STATE_CORRECTED, STATE_CORRECTION } from './constants';
import type { QuestionState } from './types';

/** Whether the page shows answers that were handed in. */
export const isSent = (stepState: QuestionState): boolean =>
  stepState === STATE_CORRECTED || stepState === STATE_CORRECTION;
