import type { SagaGenerator } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { askAnew } from '@/modules/workflows/askAnew';
import { storeSubscribeSession, storeUnsubscribeSession } from './actions';

/** Sessions as they are since the learner has last booked one, or given it back. */
export const askForSessions = <Answer>(path: string): SagaGenerator<Answer> =>
  askAnew(() => getFromMiddleware<Answer>(path), [storeSubscribeSession, storeUnsubscribeSession]);
