import { call, put } from 'typed-redux-saga';
import { queueAction } from '@/modules/offlineQueue/actions';
import type { ActionMeta } from '@/modules/offlineQueue/types';
import { getErrorMessage } from '@/utils/errors';
import { isObject } from '@/utils/records';
import { offlineSagaGenerator } from './offline';

interface Report {
  type: string;
  payload: object;
  meta?: ActionMeta;
}

/** What the transport throws differs from system to system: browsers and Node have a type for it, devices a text. */
const UNREACHABLE = /^TypeError|fetch failed|Request timed out/;

/** Whether the call got no answer at all. After a renewal of the tokens the reason lies in the failure's cause. */
const isOutOfReach = (failure: unknown): boolean =>
  UNREACHABLE.test(String(failure)) || (isObject(failure) && 'cause' in failure && isOutOfReach(failure.cause));

/**
 * Runs a workflow that reports something to the platform, while connected or for a replay. A report that finds no
 * network goes back into the offline queue; what the platform refuses is over, and the learner hears nothing of it.
 */
export const reportSagaGenerator = <Handled extends Report>(workflow: (action: Handled) => unknown) =>
  offlineSagaGenerator(function* report(action: Handled) {
    try {
      yield* call(workflow, action);
    } catch (error) {
      console.log(`${action.type} did not arrive:`, getErrorMessage(error));
      if (!isOutOfReach(error)) return;
      const { type, payload } = action;
      yield* put(queueAction({ type, payload: { ...payload }, meta: { queueIfOffline: true, skipOptimist: true } }));
    }
  });
