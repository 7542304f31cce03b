import { call, put, type SagaGenerator } from 'typed-redux-saga';
import { storeFlag } from '@/modules/flags/actions';
import type { FlagName } from '@/modules/flags/types';

/** How many load under each flag. */
const runs = new Map<FlagName, number>();

function count(flag: FlagName, change: 1 | -1): number {
  const number = (runs.get(flag) ?? 0) + change;
  runs.set(flag, number);
  return number;
}

function* run<Result>(flag: FlagName, work: () => SagaGenerator<Result>): SagaGenerator<Result> {
  count(flag, 1);
  try {
    yield* put(storeFlag(flag, true));
    return yield* work();
  } finally {
    if (count(flag, -1) === 0) yield* put(storeFlag(flag, false));
  }
}

/** Several can load under the same flag: it falls when the last of them ends, however that is. */
export const whileLoading = <Result>(flag: FlagName, work: () => SagaGenerator<Result>): SagaGenerator<Result> =>
  call(run<Result>, flag, work);
