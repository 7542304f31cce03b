/*
 * Runs the app's keepState on a plain variable in place of a store, and hands three things to the
 * global scope for a caller in the page. One fills the state and flushes it; after a reload, the
 * restored promise tells how many records of the first slice came back and how long that took
 * since the module began. The third times a reducer and touches none of the saved state.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { storage } from '@/platform/storage';
import { tabs } from '@/platform/tabs';
import { visibility } from '@/platform/visibility';
import { keepState } from '@/store/savedState';

// A page that does nothing but keep a large state, with the app's own code.

const started = performance.now();

const TEXT = 'A message of the usual length, as it comes from the platform.';
/** 20 MB in 34 slices, of which two make up most. */
const MEGABYTES = [8, 6, ...Array.from({ length: 32 }, () => 6 / 32)];
/**
 * 1e6 / (61 + 40) is about 9,901 records, so the 8 MB slice gets 79,207, as Array.from drops the
 * fraction.
 */
const RECORDS_PER_MEGABYTE = 1e6 / (TEXT.length + 40);

type Records = Record<number, { id: number; author: string; text: string }>;
type State = Record<string, { items: Records }>;

const createRecords = (count: number, first = 0): Records =>
  Object.fromEntries(
    Array.from({ length: count }, (_, index) => {
      const id = first + index;
      return [id, { id, author: `Learner ${id}`, text: TEXT }];
    }),
  );

const createSlice = (megabytes: number) => ({ items: createRecords(megabytes * RECORDS_PER_MEGABYTE) });

const names = MEGABYTES.map((_, index) => `slice${index}`);
let state: State = Object.fromEntries(names.map((name) => [name, createSlice(0)]));
let notify: () => void;

const persistor = keepState({
  storage,
  // Past 1 MB a map is kept in parts.
  slices: Object.fromEntries(
    names.map((name, index) => [name, { saved: true, inParts: (MEGABYTES[index] ?? 0) > 1 ? 'items' : undefined }]),
  ),
  getState: () => state,
  // Saved slices replace the empty ones of the same name; the others stay empty.
  restore: (saved) => {
    state = { ...state, ...(saved as State) };
  },
  subscribe: (listener) => {
    notify = listener;
  },
  isSignedIn: () => true,
  restart: () => undefined,
  visibility,
  tabs,
  report: console.error,
});

const storeRecords = createAction<Records>('store-records');

const reducer = createReducer({ items: createRecords(5000) }, (builder) =>
  builder.addCase(storeRecords, (slice, { payload }) => {
    Object.assign(slice.items, payload);
  }),
);

/** The usual time of a reducer that stores a page of a list. */
function timeStoring(): number {
  const times = Array.from({ length: 21 }, (_, run) => {
    const former = reducer(undefined, { type: 'start' });
    // Overlaps the 5,000 records there: run 0 brings ids 4900 to 5099, of which 100 replace and
    // 100 are new.
    const action = storeRecords(createRecords(200, 4900 + run));
    const start = performance.now();
    reducer(former, action);
    return performance.now() - start;
  });
  // The median of 21 runs, so that a few slow ones don't count.
  return times.sort((a, b) => a - b)[10] ?? 0;
}

Object.assign(globalThis, {
  storeRecords: timeStoring,
  restored: persistor.restored.then(() => ({
    records: Object.keys(state.slice0?.items ?? {}).length,
    milliseconds: performance.now() - started,
  })),
  fill: async () => {
    state = Object.fromEntries(names.map((name, index) => [name, createSlice(MEGABYTES[index] ?? 0)]));
    // The state is swapped by assignment, so the persistor hears of it only through this call,
    // which has to precede the flush.
    notify();
    await persistor.flush();
  },
});
