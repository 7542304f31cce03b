import { all, call, type SagaGenerator } from 'typed-redux-saga';
import { downloadAndStoreFile } from '@/modules/media/sharedDownloadSagas';
import type { StepContentAnswer } from '../answers';
import { StepType } from '../constants';
import { listMediaToDownload } from '../mediaSources';
import type { StepType as Kind } from '../types';
import type { DownloadKind } from './types';

/** What cannot be had is left out: the text can be read without it. */
export function* handleTextDownload(
  stepId: number,
  stepType: Kind,
  { content }: StepContentAnswer,
  isForced = true,
): SagaGenerator<boolean> {
  const files = listMediaToDownload(content ?? '', stepType, stepId);
  yield* all(files.map(([kind, file]) => call(downloadAndStoreFile, kind, 'step', file, isForced)));
  return true;
}

export const text: DownloadKind = {
  download: handleTextDownload,
  listAddresses: (content) =>
    content.stepType === StepType.Text
      ? listMediaToDownload(content.content ?? '', StepType.Text, 0).map(([, { remoteUri }]) => remoteUri)
      : [],
};
