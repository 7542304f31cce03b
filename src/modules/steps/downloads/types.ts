import type { SagaGenerator } from 'typed-redux-saga';
import type { EnvSettings } from '@/modules/environment/types';
import type { StepContentAnswer } from '../answers';
import type { StepContent, StepRecord, StepType } from '../types';

export type StoredStep = StepRecord & { id: number };

/** How the steps of one kind come onto the device, and go again. */
export interface DownloadKind {
  /**
   * Fetches all that the player needs, unless it is not forced: then pictures that are there stay. Only `true` means that
   * it is there; a failure may also be thrown.
   */
  download: (
    stepId: number,
    stepType: StepType,
    content: StepContentAnswer,
    isForced?: boolean,
  ) => SagaGenerator<boolean>;
  /** The pictures and films that a stored step shows. Other steps can show the same ones, from the same files. */
  listAddresses?: (content: StepContent, environment: EnvSettings) => (string | null | undefined)[];
  /**
   * For a copy that has more than pictures and films. Calls `onDeleted` when it is gone and the step is no longer marked
   * as downloaded. It never fails.
   */
  remove?: (step: StoredStep, onDeleted?: () => void) => SagaGenerator<void>;
}
