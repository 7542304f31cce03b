import { call, type SagaGenerator } from 'typed-redux-saga';
import { downloadAndStoreSubtitles } from '@/modules/media/sharedDownloadSagas';
import type { StepContentAnswer } from '../answers';
import { StepType } from '../constants';
import type { StepType as Kind } from '../types';
import { downloadFilm } from './film';
import type { DownloadKind } from './types';

/** The smallest of the files. */
const findFilm = ({ sdLink, url }: Pick<StepContentAnswer, 'sdLink' | 'url'>) => url && (sdLink || url);

export function* handleVideoDownload(
  stepId: number,
  stepType: Kind,
  content: StepContentAnswer,
): SagaGenerator<boolean> {
  if (!(yield* call(downloadFilm, stepId, stepType, findFilm(content)))) return false;
  // A film can be watched without them.
  if (content.tracks?.length) yield* call(downloadAndStoreSubtitles, stepId, 'step', content.tracks);
  return true;
}

export const video: DownloadKind = {
  download: handleVideoDownload,
  listAddresses: (content) => (content.stepType === StepType.Video ? [findFilm(content)] : []),
};
