import type { SagaGenerator } from 'typed-redux-saga';
import { downloadAndStoreFile } from '@/modules/media/sharedDownloadSagas';
import type { StepType } from '../types';

/** Whether the one film or recording of a step has arrived. A key takes the place of the address in its record. */
export function* downloadFilm(
  stepId: number,
  stepType: StepType,
  remoteUri: string | null | undefined,
  key?: string,
): SagaGenerator<boolean> {
  if (!remoteUri) return false;
  const file = { remoteUri, fileName: `${stepType}-${stepId}` };
  return Boolean(yield* downloadAndStoreFile('videos', 'step', file, true, key));
}
