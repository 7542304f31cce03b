import { call, delay, type SagaGenerator } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { isUnanswered } from '@/platform/http';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';
import { showFailure } from './failures';

/** Milliseconds. A line that has broken off is not back at once. */
const PAUSE = 1000;

/** Makes a call. Where its answer is lost, `ask` finds out what has become of it, or fails. */
export function* askIfLost<Answer>(
  request: SagaGenerator<Answer>,
  ask: (failure: unknown) => SagaGenerator<Answer>,
): SagaGenerator<Answer> {
  try {
    return yield* request;
  } catch (failure) {
    if (!isUnanswered(failure)) throw failure;
    yield* delay(PAUSE);
    return yield* ask(failure);
  }
}

/** Milliseconds: longer than it takes to read what has happened. */
const LOCK_TIME = 10_000;

/**
 * For what reaches people, and cannot be asked for afterwards. Tells the user when it has failed, and that it may have gone
 * through where the answer was lost. Whoever calls looks busy until this ends: so nobody sends it twice by a second press.
 * Gives whether it has arrived.
 */
export function* sendOnce(request: SagaGenerator<unknown>): SagaGenerator<boolean> {
  try {
    yield* request;
    return true;
  } catch (failure) {
    reportFailure('What reaches people has failed:', failure);
    if (!isUnanswered(failure)) showFailure();
    else {
      yield* call(ToastsService.showError, t('may_have_gone_through'));
      yield* delay(LOCK_TIME);
    }
    return false;
  }
}
