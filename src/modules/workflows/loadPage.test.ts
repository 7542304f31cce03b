/*
 * Runs `loadPage` in a test store and checks which outcome a page gets and which flags it leaves
 * when pages overlap, fail, go stale or are cancelled. `startPage` holds each answer back until
 * the test gives it, so a test decides what happens while a page is on its way.
 */
import type { Task } from 'redux-saga';
import { call, cancel, fork, put } from 'typed-redux-saga';
import { clearStore } from '@/modules/authentication/actions';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { selectedFiltersSelector } from '@/modules/filters/selectors';
import { startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { loadPage } from './loadPage';

let session: TestSession;

/** Starts a page whose answer is given later. What it stores is found among the flags. */
function startPage(name: 'first' | 'next', list = 'reviews') {
  // A placeholder for the types: the promise below replaces it at once, before `startPage`
  // returns.
  let answer = (_page: string | Error) => {};
  const arrival = new Promise<string>((resolve, reject) => {
    answer = (page) => (page instanceof Error ? reject(page) : resolve(page));
  });
  const outcome = session.run(() =>
    loadPage({
      list,
      isFirst: name === 'first',
      flags: { loading: `${name}_LOADING`, error: `${name}_ERROR` },
      filterSelector: selectedFiltersSelector('trainings'),
      request: () => call(() => arrival),
      store: (page) => put({ type: 'page_LOADED', payload: { value: page } }),
    }),
  );
  return { answer, outcome };
}

/**
 * Undefined means that nobody has set the flag, false that it was set and cleared. The tests rely
 * on the difference.
 */
const flags = () => {
  const { first_LOADING, first_ERROR, next_LOADING, next_ERROR, page_LOADED } = session.store.getState().flags;
  return { first: [first_LOADING, first_ERROR], next: [next_LOADING, next_ERROR], page: page_LOADED };
};

beforeEach(async () => {
  session = await startTestStore();
});

test('one page of a list at a time: a next one is refused, a first one takes the place of any other', async () => {
  const next = startPage('next');
  // The refusal comes before the `try` of `loadInTurn`, so its `finally` does not run and the
  // loading flag of the page under way stays true.
  expect(await startPage('next').outcome).toBe('refused');
  expect(flags().next).toEqual([true, undefined]);

  const first = startPage('first');
  expect(flags()).toMatchObject({ first: [true, undefined], next: [false, undefined] });
  expect(await next.outcome).toBe('dropped');
  // The dropped page has cleared its own loading flag but not the turn, which now belongs to the
  // first page.
  expect(await startPage('next').outcome).toBe('refused');

  const newest = startPage('first');
  first.answer(new Error('late'));
  next.answer('late');
  expect(await first.outcome).toBe('dropped');
  // Both first pages share one loading flag. The older run clears it as it ends, before the newer
  // one sets it, so true remains. The late error sets no flag, because the race has already
  // cancelled that request.
  expect(flags()).toEqual({ first: [true, undefined], next: [false, undefined], page: undefined });

  const other = startPage('next', 'documents');
  newest.answer('first page');
  expect(await newest.outcome).toBe('stored');
  // The next page still loading here is that of "documents", which has a turn of its own.
  expect(flags()).toEqual({ first: [false, false], next: [true, undefined], page: 'first page' });
  other.answer('document');
  expect(await other.outcome).toBe('stored');
});

test('a failure stays until a page has been stored', async () => {
  const failing = startPage('next');
  failing.answer(new Error('offline'));
  expect(await failing.outcome).toBe('failed');
  expect(flags().next).toEqual([false, true]);

  const repeated = startPage('next');
  // The old error stays beside the new loading flag until the repeated page is stored.
  expect(flags().next).toEqual([true, true]);
  repeated.answer('second page');
  expect(await repeated.outcome).toBe('stored');
  expect(flags()).toMatchObject({ next: [false, false], page: 'second page' });
});

test('a quiet page fails without a flag', async () => {
  const outcome = session.run(() =>
    loadPage({
      list: 'reviews',
      isFirst: true,
      flags: { loading: 'first_LOADING' },
      filterSelector: () => undefined,
      request: () => call(() => Promise.reject(new Error('offline'))),
      store: () => put({ type: 'never' }),
    }),
  );
  expect(await outcome).toBe('failed');
  expect(flags().first).toEqual([false, undefined]);
});

// The rows end in different ways: a changed filter is noticed only when the answer arrives and the
// filters are compared, while `clearStore` ends the race at once. Neither counts as a failure, so
// the error flag stays unset.
test.each([
  ['filter', storeSelectedFilters('trainings', { search: 'safety' })],
  ['session', clearStore()],
])('an answer to another %s is dropped', async (_, change) => {
  const page = startPage('next');
  session.store.dispatch(change);
  page.answer('late');
  expect(await page.outcome).toBe('dropped');
  expect(flags()).toEqual({ first: [undefined, undefined], next: [false, undefined], page: undefined });
});

test('a cancelled page frees the list', async () => {
  const running = { list: 'reviews', isFirst: false, flags: { loading: 'next_LOADING', error: 'next_ERROR' } as const };
  await session.run(function* () {
    const task: Task = yield* fork(() =>
      loadPage({
        ...running,
        filterSelector: () => undefined,
        // Never settles, so that only the cancellation can end the page.
        request: () => call(() => new Promise(() => {})),
        store: () => put({ type: 'never' }),
      }),
    );
    yield* cancel(task);
  });
  expect(flags().next).toEqual([false, undefined]);

  // It must be a next page: a first one would take the turn even if the cancelled run had kept it.
  const next = startPage('next');
  next.answer('page');
  expect(await next.outcome).toBe('stored');
});
