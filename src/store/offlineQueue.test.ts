import { setConnectionState } from '@/modules/connection/actions';
import { connectionSagas } from '@/modules/connection/sagas';
import type { QueueableAction } from '@/modules/offlineQueue/types';
import { offlineSagaGenerator } from '@/modules/workflows/offline';
import { watchEvery } from '@/modules/workflows/watchers';
import { emptyStorage, startStore } from './testStore';

const marked = (type: string, payload?: Record<string, unknown>): QueueableAction => ({
  type,
  payload,
  meta: { queueIfOffline: true },
});

/** A store that is offline, with the marked actions that its workflows have seen. */
async function startOffline() {
  await emptyStorage();
  const seen: QueueableAction[] = [];
  const whenConnected: QueueableAction[] = [];
  const { store } = await startStore([
    ...connectionSagas,
    watchEvery<QueueableAction>('*', (action) => {
      if (action.meta?.queueIfOffline) seen.push(action);
    }),
    watchEvery<QueueableAction>(
      'UPDATE_SESSION_TIME',
      offlineSagaGenerator((action: QueueableAction) => void whenConnected.push(action)),
    ),
  ]);
  store.dispatch(setConnectionState(false));
  return { store, seen, whenConnected };
}

test('what was done offline is sent once, in order, when the device is online again', async () => {
  const { store, seen, whenConnected } = await startOffline();
  for (const stepId of [5, 5, 6]) store.dispatch(marked('UPDATE_SESSION_TIME', { stepId }));

  expect(store.getState().offlineQueue.queue).toHaveLength(2);
  expect(seen).toHaveLength(2);
  expect(whenConnected).toHaveLength(0);

  seen.length = 0;
  store.dispatch(setConnectionState(true));

  expect(store.getState().offlineQueue).toEqual({ isOnline: true, queue: [] });
  expect(seen).toEqual([
    { type: 'UPDATE_SESSION_TIME', payload: { stepId: 5 }, meta: { queueIfOffline: true, skipOptimist: true } },
    { type: 'UPDATE_SESSION_TIME', payload: { stepId: 6 }, meta: { queueIfOffline: true, skipOptimist: true } },
  ]);
  expect(whenConnected).toHaveLength(2);
});

test('a replay that meets an offline queue goes back into it and nowhere else', async () => {
  const { store, seen } = await startOffline();
  const replay = { type: 'X', payload: { stepId: 1 }, meta: { queueIfOffline: true, skipOptimist: true } };
  store.dispatch(replay);
  store.dispatch(replay);

  expect(store.getState().offlineQueue.queue).toEqual([replay, replay]);
  expect(seen).toEqual([]);
});

test('what is dropped before an action goes on stays in its copy', async () => {
  const { store, seen } = await startOffline();
  store.dispatch(marked('X', { promise: 'p', stepId: 1 }));

  expect(seen[0]?.payload).toEqual({ stepId: 1 });
  expect(store.getState().offlineQueue.queue[0]?.payload).toEqual({ promise: 'p', stepId: 1 });
});
