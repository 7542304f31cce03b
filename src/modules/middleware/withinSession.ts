import { cancel, race, type SagaGenerator, take } from 'typed-redux-saga';
import { clearStore, clearStoreAll } from '@/modules/authentication/actions';

/** For a race: so an empty result differs from none. */
export function* toOutcome<Result>(step: SagaGenerator<Result>) {
  return { result: yield* step };
}

/** Cancels the workflow, and whoever waits for it. */
export function* endWorkflow(): SagaGenerator<never> {
  yield* cancel();
  throw new Error('A cancelled workflow went on');
}

/**
 * What a session has asked for must not reach the next one: when the session ends before the step does, the
 * workflow ends there as well.
 */
export function* withinSession<Result>(step: SagaGenerator<Result>): SagaGenerator<Result> {
  const { outcome } = yield* race({ outcome: toOutcome(step), end: take([clearStore, clearStoreAll]) });
  return outcome ? outcome.result : yield* endWorkflow();
}
