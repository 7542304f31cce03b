import type { Middleware } from '@reduxjs/toolkit';
import { online, queueAction } from '@/modules/offlineQueue/actions';
import { INITIAL_STATE } from '@/modules/offlineQueue/reducer';
import type { OfflineQueueState, QueueableAction, QueuedAction } from '@/modules/offlineQueue/types';

const toQueuedAction = ({ type, payload, meta }: QueueableAction): QueuedAction => ({
  type,
  payload: { ...payload },
  meta: { ...meta, skipOptimist: true },
});

const isAlreadyQueued = (queue: QueuedAction[], { type, payload }: QueueableAction): boolean =>
  queue.some((queued) => queued.type === type && queued.payload.stepId === payload?.stepId);

/** A copy of the record without the field at the path. */
function without<Fields extends object>(record: Fields, [name = '', ...rest]: string[]): Fields {
  const { [name]: field, ...others } = record as Record<string, unknown>;
  if (field === undefined) return record;
  const inner = rest.length > 0 && typeof field === 'object' && field ? { [name]: without(field, rest) } : {};
  return { ...others, ...inner } as Fields;
}

/**
 * While offline it keeps a copy of every marked action, and dispatches the copies as soon as the device is online again.
 * What must not get lost bears no mark: the outbox has it.
 */
export const middleware =
  (stateKey = 'offlineQueue', strippedFields = ['payload.promise']): Middleware<object, Record<string, unknown>> =>
  ({ dispatch, getState }) =>
  (next) =>
  (dispatched) => {
    const action = dispatched as QueueableAction;
    const { isOnline, queue } = (getState()[stateKey] as OfflineQueueState | undefined) ?? INITIAL_STATE;

    if (online.match(action)) {
      const result = next(action);
      queue.forEach(dispatch);
      return result;
    }
    if (isOnline || !action.meta?.queueIfOffline) return next(action);

    const queued = toQueuedAction(action);
    if (action.meta.skipOptimist) return next(queueAction(queued));
    if (isAlreadyQueued(queue, action)) return undefined;

    dispatch(queueAction(queued));
    return next(strippedFields.reduce((stripped, path) => without(stripped, path.split('.')), action));
  };
