import { call, type SagaGenerator } from 'typed-redux-saga';
import { runAlone } from '@/platform/locks';

/** Does the work while nobody else does any under the same name, in this tab or another. */
export function* inTurn<Result>(name: string, work: () => SagaGenerator<Result>): SagaGenerator<Result> {
  let leave = () => {};
  const end = new Promise<void>((resolve) => {
    leave = resolve;
  });
  const waitForTurn = () =>
    new Promise<void>((begin, reject) => {
      runAlone(name, () => {
        begin();
        return end;
      }).catch(reject);
    });
  try {
    yield* call(waitForTurn);
    return yield* work();
  } finally {
    // Also when it was cancelled before its turn: that then ends as it begins.
    leave();
  }
}
