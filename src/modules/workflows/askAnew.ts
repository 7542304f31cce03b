import type { ActionPattern } from 'redux-saga/effects';
import { race, type SagaGenerator, take } from 'typed-redux-saga';
import { toOutcome } from '@/modules/middleware/withinSession';

/**
 * What the platform knows now. An answer that is still to come when the learner changes something of it may be from before:
 * it is asked for anew.
 */
export function* askAnew<Answer>(ask: () => SagaGenerator<Answer>, changes: ActionPattern): SagaGenerator<Answer> {
  for (;;) {
    const { outcome } = yield* race({ outcome: toOutcome(ask()), change: take(changes) });
    if (outcome) return outcome.result;
  }
}
