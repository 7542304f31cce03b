/*
 * Runs keepState against the app's storage module, partly through the whole store from startStore,
 * partly through keep, which plays the store for a single slice. A test usually fills the storage,
 * waits for the restore, changes the state, awaits a flush and then compares the entries or the
 * calls of a spy on storage.write. Starting a second time on the same storage plays the next start
 * or another tab. The tests share the storage and the report spy, so both are emptied before each
 * one.
 */
import { watchEvery } from '@/modules/workflows/watchers';
import { storage } from '@/platform/storage';
import type { StoredValue } from '@/platform/storage/types';
import { tabs } from '@/platform/tabs';
import type { Tabs } from '@/platform/tabs/types';
import { visibility } from '@/platform/visibility';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { type Parts, partOf, readEntry } from '@/utils/parts';
import { VERSION } from './migrations';
import { keepState } from './savedState';
import { emptyStorage, startStore } from './testStore';
import type { SavedSlice } from './types';

const report = jest.spyOn(CrashReportService, 'captureException').mockImplementation(() => undefined);

/**
 * Keeps the order of storage.keys, and the test on versions compares that order too.
 */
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
  store.dispatch({ type: 'PERSISTED_FLAG_A', payload: { value: 1 } });
  await persistor.flush();
  // One write with one slice: slices whose reference is unchanged are left out, and the version
  // goes along with whatever is written.
  expect(write.mock.calls.map(([entries]) => entries)).toEqual([
    { 'root:flagsPersisted': { PERSISTED_FLAG_A: 1 }, 'root:version': VERSION },
  ]);

  await storage.write({ 'root:offlineQueue': 'spoilt' });
  write.mockClear();
  const { store: next } = await startStore();
  expect(next.getState().flagsPersisted).toEqual({ PERSISTED_FLAG_A: 1 });
  expect(next.getState().offlineQueue).toEqual({ isOnline: true, queue: [] });
  expect(report).toHaveBeenCalledTimes(1);

  // Longer than the 100 ms for which keepState delays a write, so a write set off by the start
  // would show up here.
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(write).not.toHaveBeenCalled();
  write.mockRestore();
});

// Of the five plain slices saved below, none is left after a start from version 1, while from
// version 4 only resources goes.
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
  // What the migrations correct waits in migrated, and a flush writes it even when no slice has
  // changed.
  await persistor.flush();

  expect(store.getState().flagsPersisted).toEqual({ PERSISTED_FLAG_A: 1 });
  expect(Object.keys(await contents())).toEqual(left);
  expect(await storage.read('root:version')).toBe(VERSION);
});

/** Keeps one slice in a storage, as the store does, without the store. */
function keep<Talks extends object>(
  initial: Talks,
  slice: SavedSlice = {},
  options: Partial<Parameters<typeof keepState>[0]> = {},
) {
  // Replaced on each set and not mutated, because keepState finds changes by comparing references.
  let state = { talks: initial };
  const listeners: (() => void)[] = [];
  const set = (talks: Talks) => {
    state = { talks };
    for (const listener of listeners) listener();
  };
  const persistor = keepState({
    storage,
    slices: { talks: { saved: true, ...slice } },
    getState: () => state,
    // The spread makes a new object, so isChanged is true after a restore even when no field
    // differs.
    restore: (saved) => set({ ...initial, ...saved.talks }),
    subscribe: (listener) => void listeners.push(listener),
    // A slice without a token field counts as signed out throughout, so no era begins in its tests
    // unless they pass their own isSignedIn.
    isSignedIn: () => 'token' in state.talks && Boolean(state.talks.token),
    restart: () => undefined,
    visibility,
    tabs,
    report: CrashReportService.captureException,
    ...options,
  });
  return { persistor, set, get: () => state.talks };
}

test('a failed migration leaves the storage as it was', async () => {
  const saved: Record<string, StoredValue> = { 'root:talks': { a: 1 }, 'root:version': 4 };
  await storage.write(saved);
  const failing = () => {
    throw new Error('migration');
  };
  const { persistor, set } = keep({ a: 0 }, {}, { migrations: { [VERSION]: failing } });
  // Resolves although the migration threw: restore catches the error and reports it, which is the
  // one report expected below.
  await persistor.restored;
  // mayWrite is still false, so onChange returns at once and this change starts no timer.
  set({ a: 2 });
  await expect(persistor.flush()).rejects.toThrow('refused');

  expect(await contents()).toEqual(saved);
  expect(report).toHaveBeenCalledTimes(1);
});

test('a large map is kept in parts: one change writes one part, and all of it comes back', async () => {
  const items = Object.fromEntries(Array.from({ length: 500 }, (_, id) => [id, { id }]));
  await storage.write({ 'root:talks': { count: 1, messages: { items } }, 'root:version': VERSION });

  const initial = { count: 0, messages: { items: {} as Record<number, object> } };
  const { persistor, set, get } = keep(initial, { inParts: 'messages.items' });
  await persistor.restored;
  // The items were saved whole. This flush moves them into entries of their own and leaves an
  // empty map in the slice's entry.
  await persistor.flush();
  expect(await storage.read('root:talks')).toEqual({ count: 1, messages: { items: {} } });

  const write = jest.spyOn(storage, 'write');
  // Record 7 goes and record 8 changes. The removal has to reach the stored part as well, or 7
  // would be back at the next start.
  const { 7: _removed, ...left } = get().messages.items;
  const changed = { ...left, 8: { id: 8, text: 'new' } };
  set({ count: 1, messages: { items: changed } });
  await persistor.flush();
  // Three entries for 500 records, the version among them: only what the two changes touch is
  // written again.
  expect(Object.keys(write.mock.calls[0]?.[0] ?? {})).toHaveLength(3);
  write.mockRestore();

  const next = keep(initial, { inParts: 'messages.items' });
  await next.persistor.restored;
  expect(next.get()).toEqual({ count: 1, messages: { items: changed } });
});

test('a state that holds its map in parts finds what was saved before it did, and writes one of them for a change', async () => {
  const items = Object.fromEntries(Array.from({ length: 500 }, (_, id) => [id, { id }]));
  const former = keep({ messages: { items: {} } }, { inParts: 'messages.items' });
  await former.persistor.restored;
  former.set({ messages: { items } });
  await former.persistor.flush();

  // The former run held a plain map by id. Here the state itself is split into parts, so a record
  // is found by way of its part, through readEntry.
  const initial = { messages: { items: {} as Parts<{ id: number }> } };
  const { persistor, set, get } = keep(initial, { inParts: 'messages.items', holdsParts: true });
  await persistor.restored;
  const held = get().messages.items;
  expect(Object.values(items).map(({ id }) => readEntry(held, id))).toEqual(Object.values(items));

  const write = jest.spyOn(storage, 'write');
  const part = partOf(7);
  // Only the part of record 7 becomes a new object. The others keep their references, which is how
  // they stay out of the write.
  set({ messages: { items: { ...held, [part]: { ...held[part], 7: { id: 70 } } } } });
  await persistor.flush();
  const written = write.mock.calls.flatMap(([entries]) => Object.keys(entries));
  expect(written).toEqual([`root:talks/${part}`, 'root:version']);
  write.mockRestore();

  const next = keep(initial, { inParts: 'messages.items', holdsParts: true });
  await next.persistor.restored;
  expect(next.get()).toEqual(get());
});

/** Two tabs that tell each other what they have written. */
function openTabs() {
  const listeners = new Map<number, (content: unknown) => void>();
  return [1, 2].map(
    (tab): Tabs => ({
      // Calls the other tab synchronously and never the one that tells. The name of the message
      // can be ignored, since keepState listens for one only.
      tell: (_, content) => listeners.forEach((hear, other) => void (other !== tab && hear(content))),
      listen: (_, listener) => {
        listeners.set(tab, listener);
        return () => undefined;
      },
    }),
  );
}

/**
 * With shared set to 'letters', each letter lies in an entry of its own, such as root:talks/a, and
 * two tabs can write different letters without touching each other's.
 */
interface Letters {
  count: number;
  letters: Record<string, { text: string }>;
}

test('tabs share single records: each writes its own changes, and takes over those of the other', async () => {
  const initial: Letters = { count: 0, letters: {} };
  const [first, second] = openTabs().map((tabs) => keep(initial, { shared: 'letters' }, { tabs }));
  if (!first || !second) throw new Error('No tabs');
  await Promise.all([first.persistor.restored, second.persistor.restored]);

  first.set({ ...initial, letters: { a: { text: 'one' }, b: { text: 'two' } } });
  await first.persistor.flush();
  // Steps run in turn, so this also waits for the refresh that the message from the first tab has
  // already set off.
  await second.persistor.refresh('talks');
  expect(second.get().letters).toEqual({ a: { text: 'one' }, b: { text: 'two' } });

  const write = jest.spyOn(storage, 'write');
  first.set({ ...initial, letters: { b: { text: 'two' } } });
  // The second tab still holds letter a, which the first has just removed. It must write c alone,
  // or a would come back.
  second.set({ ...second.get(), letters: { ...second.get().letters, c: { text: 'three' } } });
  await Promise.all([first.persistor.flush(), second.persistor.flush()]);
  await Promise.all([first.persistor.refresh('talks'), second.persistor.refresh('talks')]);
  // Shows that nothing taken over is written back: the two writes expected below are those of the
  // first flushes.
  await Promise.all([first.persistor.flush(), second.persistor.flush()]);

  const left = { b: { text: 'two' }, c: { text: 'three' } };
  expect([first.get().letters, second.get().letters]).toEqual([left, left]);
  expect(write.mock.calls.map(([entries]) => Object.keys(entries))).toEqual([
    ['root:talks/a', 'root:version'],
    ['root:talks/c', 'root:version'],
  ]);
  write.mockRestore();
});

test.each([
  ['hears of it', openTabs],
  ['does not hear of it', () => [tabs, tabs]],
])('a tab that %s puts nothing in the place of a session that ended in another, and starts anew', async (_, open) => {
  const restart = jest.fn();
  const session = { token: 't', page: '' };
  await storage.write({ 'root:talks': session, 'root:version': VERSION });
  // A table under shared puts the token into the entry root:talks/tokens. As it is not a string,
  // the slice does not count as records, and a tab whose era is over no longer writes it.
  const slice: SavedSlice = { saved: 'at once', shared: { tokens: ['token'] } };
  const [first, second] = open().map((tabs) =>
    keep<{ token: string | null; page: string }>({ token: null, page: '' }, slice, { tabs, restart }),
  );
  if (!first || !second) throw new Error('No tabs');
  await Promise.all([first.persistor.restored, second.persistor.restored]);
  second.set({ ...session, page: 'private' });
  await second.persistor.flush();

  // Signing out begins an era and forgets what was held, so the slice is written in full. To this
  // tab page was '' before and after, and a mere comparison would leave the other tab's 'private'
  // in the storage.
  first.set({ token: null, page: '' });
  // The token is still set, so this tab sees no sign-out of its own. It learns of the end from the
  // message or, without one, from its failing write, and both lead to leaveEra.
  second.set({ token: 'renewed', page: 'private' });
  await Promise.all([first.persistor.flush(), second.persistor.flush()]);
  second.set({ token: 'renewed', page: 'next' });
  await second.persistor.flush();

  expect(await contents()).toMatchObject({ 'root:talks': { page: '' }, 'root:talks/tokens': { token: null } });
  // Both tabs share this mock: the one that signed out must not restart, and the other does so
  // once although it changes again afterwards.
  expect(restart).toHaveBeenCalledTimes(1);
});

test('records of a session that has ended in another tab are saved all the same', async () => {
  const signedIn = [true, true];
  const initial: Letters = { count: 0, letters: {} };
  const [first, second] = signedIn.map((_, tab) =>
    keep(initial, { saved: 'at once', shared: 'letters' }, { isSignedIn: () => signedIn[tab] === true }),
  );
  if (!first || !second) throw new Error('No tabs');
  await Promise.all([first.persistor.restored, second.persistor.restored]);
  signedIn[0] = false;
  // isSignedIn is asked only when a change arrives, so even a mere copy of the state has to be set
  // for the sign-out to be noticed.
  first.set({ ...initial });
  // If this write finds the era over, leaveEra writes once more, for slices with records alone.
  // Here shared is a string, so the letter is saved before the restart.
  second.set({ ...initial, letters: { a: { text: 'one' } } });
  await Promise.all([first.persistor.flush(), second.persistor.flush()]);
  expect(await storage.read('root:talks/a')).toEqual({ text: 'one' });
});

test('a session that was saved whole opens, and its tokens then lie beside it', async () => {
  const session = { accessToken: 'a', refreshToken: 'r', subdomain: 'acme' };
  await storage.write({ 'root:authentication': session, 'root:version': VERSION });
  const { store, persistor } = await startStore();
  expect(store.getState().authentication).toMatchObject(session);

  // The flush after the start splits the session, and the start below has to join both entries
  // again.
  await persistor.flush();
  expect(await storage.read('root:authentication')).not.toHaveProperty('accessToken');
  expect(await storage.read('root:authentication/tokens')).toMatchObject({ accessToken: 'a', refreshToken: 'r' });
  expect((await startStore()).store.getState().authentication).toMatchObject(session);
});

test('a saved slice gets the fields that it lacks, and loses those of another kind, also further in', async () => {
  const pages = { list: [1], title: 'a', count: 0 };
  const former = { list: 'x', title: null, former: 1 };
  // The same fields are nested under pages because the spread in keep fills gaps at the top level
  // only; further in, the saved slice must already be complete.
  await storage.write({ 'root:talks': { ...former, pages: former }, 'root:version': VERSION });
  const { persistor, get } = keep({ ...pages, pages });
  await persistor.restored;
  // The string 'x' gives way to the initial list, and the missing count becomes 0. A saved null
  // stays although the initial title is a string, and so does the unknown field former.
  const whole = { list: [1], title: null, count: 0, former: 1 };
  expect(get()).toEqual({ ...whole, pages: whole });
});

test('what changes out of sight is written at once', async () => {
  const isHidden = jest.spyOn(visibility, 'isHidden').mockReturnValue(true);
  const { persistor, set } = keep({ a: 0 });
  await persistor.restored;
  const write = jest.spyOn(storage, 'write');
  set({ a: 1 });
  // Nothing is awaited after the change, so the write must have begun within set itself, without
  // the timer or the queue.
  expect(write.mock.calls[0]?.[0]).toEqual({ 'root:talks': { a: 1 }, 'root:version': VERSION });
  for (const spy of [write, isHidden]) spy.mockRestore();
});

test('an error that escapes a workflow is reported and ends that one run', async () => {
  const finished = jest.fn();
  let runs = 0;
  const { store } = await startStore([
    watchEvery('X', () => {
      runs += 1;
      // In a bare takeEvery this error would end the watcher too, and the second X would find
      // nobody. That finished is called proves that the watcher lives on.
      if (runs === 1) throw new Error('first run');
      finished();
    }),
  ]);
  store.dispatch({ type: 'X' });
  store.dispatch({ type: 'X' });

  expect(finished).toHaveBeenCalledTimes(1);
  expect(report).toHaveBeenCalledTimes(1);
});
