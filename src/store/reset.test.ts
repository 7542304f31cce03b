import { setConnectionState } from '@/modules/connection/actions';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { INITIAL_STATE as INITIAL_FILTERS } from '@/modules/filters/reducer';
import { storeFlag } from '@/modules/flags/actions';
import { startStore } from './testStore';

const startUsedStore = async () => {
  const { store } = await startStore();
  store.dispatch(setConnectionState(false));
  for (const stepId of [1, 2, 3]) {
    store.dispatch({ type: 'SEND_STEP_DATA', payload: { stepId }, meta: { queueIfOffline: true } });
  }
  store.dispatch(storeFlag('SOME_LOADING', true));
  store.dispatch({ type: 'PERSISTED_FLAG_A', payload: { value: 1 } });
  store.dispatch(storeSelectedFilters('trainings', { level: 2 }));
  return store;
};

test('a logout leaves what belongs to the device', async () => {
  const store = await startUsedStore();
  const former = store.getState();
  store.dispatch({ type: 'CLEAR_STORE', payload: {} });

  const { connection, filters, flags, flagsPersisted, offlineQueue } = store.getState();
  expect(offlineQueue).toEqual({ isOnline: false, queue: [] });
  expect(flags).toEqual({ APP_DISPATCH_LOADING: false });
  expect(filters).toBe(INITIAL_FILTERS);
  expect(connection).toBe(former.connection);
  expect(flagsPersisted).toBe(former.flagsPersisted);
});

test('a full reset leaves nothing', async () => {
  const store = await startUsedStore();
  store.dispatch({ type: 'CLEAR_STORE_ALL', payload: {} });

  const { connection, flags, flagsPersisted } = store.getState();
  expect(flags).toEqual({});
  expect(flagsPersisted).toEqual({});
  expect(connection.isConnected).toBe(true);
});
