import type { SagaGenerator } from 'typed-redux-saga';
import type { StepContentAnswer } from '../answers';
import { StepType } from '../constants';
import type { StepType as Kind } from '../types';
import { downloadFilm } from './film';
import type { DownloadKind } from './types';

export const handleScreencastOmaticDownload = (
  stepId: number,
  stepType: Kind,
  { videoDetails }: StepContentAnswer,
): SagaGenerator<boolean> => downloadFilm(stepId, stepType, videoDetails?.url);

export const screencast: DownloadKind = {
  download: handleScreencastOmaticDownload,
  listAddresses: (content) => (content.stepType === StepType.ScreencastOmatic ? [content.url] : []),
};
