import { all, call, type SagaGenerator } from 'typed-redux-saga';
import { downloadAndStoreFile } from '@/modules/media/sharedDownloadSagas';
import type { FileToDownload, KeyedKind } from '@/modules/media/types';
import type { StepContentAnswer } from '../answers';
import { StepType } from '../constants';
import { getUriToDownload } from '../mediaSources';
import type { StepType as Kind } from '../types';
import type { DownloadKind } from './types';

/** Each file once, however often the text shows it. */
function listFiles(html: string, stepType: Kind, stepId: number): [KeyedKind, FileToDownload][] {
  const list = (kind: KeyedKind, tag: 'video' | 'img') => {
    const files = getUriToDownload(html, stepType, stepId, tag);
    return [...new Map(files.map((file) => [file.remoteUri, file])).values()].map(
      (file): [KeyedKind, FileToDownload] => [kind, file],
    );
  };
  return [...list('videos', 'video'), ...list('images', 'img')];
}

/** What cannot be had is left out: the text can be read without it. */
export function* handleTextDownload(
  stepId: number,
  stepType: Kind,
  { content }: StepContentAnswer,
): SagaGenerator<boolean> {
  const files = listFiles(content ?? '', stepType, stepId);
  yield* all(files.map(([kind, file]) => call(downloadAndStoreFile, kind, 'step', file, true)));
  return true;
}

export const text: DownloadKind = {
  download: handleTextDownload,
  listAddresses: (content) =>
    content.stepType === StepType.Text
      ? listFiles(content.content ?? '', StepType.Text, 0).map(([, { remoteUri }]) => remoteUri)
      : [],
};
