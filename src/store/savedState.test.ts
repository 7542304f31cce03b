import { storeFlag } from '@/modules/flags/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { storage } from '@/platform/storage';
import type { StoredValue } from '@/platform/storage/types';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { keepState } from './savedState';
import { emptyStorage, startStore } from './testStore';

const report = jest.spyOn(CrashReportService, 'captureException').mockImplementation(() => undefined);

const contents = async () => {
  const keys = await storage.keys();
  return Object.fromEntries(await Promise.all(keys.map(async (key) => [key, await storage.read(key)] as const)));
};

beforeEach(async () => {
  await emptyStorage();
  report.mockClear();
});

test('a change writes its own slice, and the next start has it although another entry is damaged', async () => {
  const { store, persistor } = await startStore();
  const write = jest.spyOn(storage, 'write');
  store.dispatch(storeFlag('PERSISTED_FLAG_A', 1));
  await persistor.flush();
  expect(write.mock.calls).toEqual([[{ 'root:flagsPersisted': { PERSISTED_FLAG_A: 1 }, 'root:version': 5 }]]);

  await storage.write({ 'root:offlineQueue': 'spoilt' });
  write.mockClear();
  const { store: next } = await startStore();
  expect(next.getState().flagsPersisted).toEqual({ PERSISTED_FLAG_A: 1 });
  expect(next.getState().offlineQueue).toEqual({ isOnline: true, queue: [] });
  expect(report).toHaveBeenCalledTimes(1);

  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(write).not.toHaveBeenCalled();
  write.mockRestore();
});

test.each([
  [1, ['root:flagsPersisted', 'root:version']],
  [4, ['root:catalog', 'root:flagsPersisted', 'root:media', 'root:sprint', 'root:trainings', 'root:version']],
])('a start on the storage of version %i leaves %p', async (version, left) => {
  const slices = ['trainings', 'catalog', 'media', 'resources', 'sprint'].map((name) => [`root:${name}`, { a: 1 }]);
  await storage.write({
    ...Object.fromEntries(slices),
    'root:flagsPersisted': { PERSISTED_FLAG_A: 1 },
    'root:version': version,
  });
  const { store, persistor } = await startStore();
  await persistor.flush();

  expect(store.getState().flagsPersisted).toEqual({ PERSISTED_FLAG_A: 1 });
  expect(Object.keys(await contents())).toEqual(left);
  expect(await storage.read('root:version')).toBe(5);
});

/** Keeps one slice in a storage, as the store does, without the store. */
function keep<Talks extends object>(
  initial: Talks,
  inParts?: string,
  migrations?: Parameters<typeof keepState>[0]['migrations'],
) {
  let state = { talks: initial };
  const listeners: (() => void)[] = [];
  const set = (talks: Talks) => {
    state = { talks };
    for (const listener of listeners) listener();
  };
  const persistor = keepState({
    storage,
    slices: { talks: { saved: true, inParts } },
    getState: () => state,
    restore: (saved) => set({ ...initial, ...saved.talks }),
    subscribe: (listener) => void listeners.push(listener),
    onHidden: () => undefined,
    report: CrashReportService.captureException,
    migrations,
  });
  return { persistor, set, get: () => state.talks };
}

test('a failed migration leaves the storage as it was', async () => {
  const saved: Record<string, StoredValue> = { 'root:talks': { a: 1 }, 'root:version': 4 };
  await storage.write(saved);
  const failing = () => {
    throw new Error('migration');
  };
  const { persistor, set } = keep({}, undefined, { 5: failing });
  await persistor.restored;
  set({ a: 2 });
  await persistor.flush();

  expect(await contents()).toEqual(saved);
  expect(report).toHaveBeenCalledTimes(1);
});

test('a large map is kept in parts: one change writes one part, and all of it comes back', async () => {
  const items = Object.fromEntries(Array.from({ length: 500 }, (_, id) => [id, { id }]));
  await storage.write({ 'root:talks': { count: 1, messages: { items } }, 'root:version': 5 });

  const initial = { count: 0, messages: { items: {} as Record<number, object> } };
  const { persistor, set, get } = keep(initial, 'messages.items');
  await persistor.restored;
  await persistor.flush();
  expect(await storage.read('root:talks')).toEqual({ count: 1, messages: { items: {} } });

  const write = jest.spyOn(storage, 'write');
  const { 7: _removed, ...left } = get().messages.items;
  const changed = { ...left, 8: { id: 8, text: 'new' } };
  set({ count: 1, messages: { items: changed } });
  await persistor.flush();
  expect(Object.keys(write.mock.calls[0]?.[0] ?? {})).toHaveLength(3);
  write.mockRestore();

  const next = keep(initial, 'messages.items');
  await next.persistor.restored;
  expect(next.get()).toEqual({ count: 1, messages: { items: changed } });
});

test('an error that escapes a workflow is reported and ends that one run', async () => {
  const finished = jest.fn();
  let runs = 0;
  const { store } = await startStore([
    watchEvery('X', () => {
      runs += 1;
      if (runs === 1) throw new Error('first run');
      finished();
    }),
  ]);
  store.dispatch({ type: 'X' });
  store.dispatch({ type: 'X' });

  expect(finished).toHaveBeenCalledTimes(1);
  expect(report).toHaveBeenCalledTimes(1);
});
