import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { storeFlag } from '@/modules/flags/actions';
import type { FlagName } from '@/modules/flags/types';
import { showFailureAbove } from '@/modules/workflows/failures';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { runSelector } from '../selectors';

interface Flags {
  loading: FlagName;
  error: FlagName;
}

/** Whether the run that it was asked for is still the one that the store holds. */
type IsCurrent = () => SagaGenerator<boolean>;

type Work = (isCurrent: IsCurrent) => SagaGenerator<void>;

function* run({ loading, error }: Flags, work: Work) {
  const own = yield* select(runSelector);
  function* isCurrent() {
    return own === (yield* select(runSelector));
  }
  function* setFlag(name: FlagName, value: boolean) {
    if (yield* isCurrent()) yield* put(storeFlag(name, value));
  }

  yield* setFlag(loading, true);
  try {
    yield* work(isCurrent);
    yield* setFlag(error, false);
  } catch (failure) {
    reportFailure(`${error}:`, failure);
    yield* setFlag(error, true);
    if (yield* isCurrent()) yield* call(showFailureAbove, failure);
  } finally {
    yield* call(setFlag, loading, false);
  }
}

/**
 * Works for the run that the store holds, under its flags, and tells the learner when that fails. Once a new run has begun,
 * this work must touch neither flags nor state: it asks `isCurrent` first.
 */
export const duringRun = (flags: Flags, work: Work) => call(run, flags, work);
