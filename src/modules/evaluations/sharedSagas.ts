import { call, put } from 'typed-redux-saga';
import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { storePendingEvaluations } from './actions';
import type { PendingEvaluationAnswer } from './answers';
import { formatPendingEvaluations } from './formatters';

export function* fetchStorePendingEvaluations() {
  const answers = yield* getFromMiddleware<PendingEvaluationAnswer[]>('/trainingevaluations/getOnHoldEvaluations');
  const { list, items } = formatPendingEvaluations(answers);
  yield* put(storePendingEvaluations(list, items));
}

/** For those who have fetched something else: what was held stays when this fails. */
export function* fetchPendingEvaluationsSilently() {
  try {
    yield* call(fetchStorePendingEvaluations);
  } catch (error) {
    reportFailure('The pending evaluations did not come:', error);
  }
}
