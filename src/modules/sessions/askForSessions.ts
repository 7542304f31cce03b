import { race, type SagaGenerator, take } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { toOutcome } from '@/modules/middleware/withinSession';
import { storeSubscribeSession, storeUnsubscribeSession } from './actions';

/**
 * Sessions as the platform knows them now. An answer that is still to come when the learner has booked one, or given it
 * back, may be from before: it is asked for anew.
 */
export function* askForSessions<Answer>(path: string): SagaGenerator<Answer> {
  for (;;) {
    const { outcome } = yield* race({
      outcome: toOutcome(getFromMiddleware<Answer>(path)),
      change: take([storeSubscribeSession, storeUnsubscribeSession]),
    });
    if (outcome) return outcome.result;
  }
}
