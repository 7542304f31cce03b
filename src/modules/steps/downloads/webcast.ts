import { call, type SagaGenerator, select } from 'typed-redux-saga';
import { currentEnvSelector } from '@/modules/environment/selectors';
import { stripQueryString } from '@/utils/addresses';
import { buildWebcastUrl, withPlatformScheme } from '../addresses';
import type { StepContentAnswer } from '../answers';
import { StepType } from '../constants';
import type { StepType as Kind } from '../types';
import { downloadFilm } from './film';
import type { DownloadKind } from './types';

export function* handleWebcastDownload(
  stepId: number,
  stepType: Kind,
  { webcastId }: StepContentAnswer,
): SagaGenerator<boolean> {
  const address = buildWebcastUrl(yield* select(currentEnvSelector), webcastId);
  // The player looks for it under the address that it has everywhere.
  return yield* call(downloadFilm, stepId, stepType, withPlatformScheme(address), stripQueryString(address));
}

export const webcast: DownloadKind = {
  download: handleWebcastDownload,
  listAddresses: (content, environment) =>
    content.stepType === StepType.Webcast ? [buildWebcastUrl(environment, content.webcastId)] : [],
};
