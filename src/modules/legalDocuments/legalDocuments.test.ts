/*
 * Runs the legal documents sagas against a test platform and reads the outcome through selectors,
 * flags and the requests that the platform received. It covers the query text, paging, filters
 * with failing answers, and opening a document with and without a network. Each test starts a
 * session of its own, so requests and flags are counted from nothing.
 */
import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { untilQuiet } from '@/modules/middleware/until';
import { LinkingService } from '@/services/linking/LinkingService';
import { ToastsService } from '@/services/toasts/ToastsService';
import {
  downloadLegalDocument,
  fetchLegalDocuments,
  fetchLegalDocumentsWithFilters,
  loadMoreLegalDocuments,
  refreshLegalDocuments,
} from './actions';
import { FLAGS } from './constants';
import { buildFiltersQueryParams, getDefaultFiltersValue } from './filters';
import { formatLegalDocuments } from './formatters';
import { legalDocumentsSagas } from './sagas';
import {
  filtersSelector,
  hasFiltersSelector,
  isSearchSelector,
  legalDocumentsSelector,
  searchResultsStatsSelector,
} from './selectors';

const LIST = '/mw/documents/mobile/getAllMyDocuments';
const FIRST_PAGE = '?size=30&sort=createddate&order=desc';

const platform = prepareTestPlatform();
let store: TestSession['store'];
let showError: jest.SpyInstance;

/**
 * Reads the variable at each call, because beforeEach puts another store in it.
 */
const getState = () => store.getState();
const flag = (name: keyof typeof FLAGS) => getState().flags[FLAGS[name]];

/** The queries that the platform got. */
const asked = async () =>
  (await platform.requests()).filter(({ path }) => path.startsWith(LIST)).map(({ path }) => path.slice(LIST.length));

async function run(action: Parameters<typeof store.dispatch>[0]) {
  store.dispatch(action);
  await untilQuiet(store);
}

const shownIds = () => legalDocumentsSelector(getState()).map(({ id }) => id);

beforeEach(async () => {
  ({ store } = await startTestSession(legalDocumentsSagas));
  showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

/**
 * One end is a Date and the other a text, as both are accepted. The late local hour matters: west
 * of Greenwich, a conversion to UTC would move the day to 2 March.
 */
const RANGE = { from: new Date(2024, 2, 1, 23, 30), to: '2024-03-05 00:00:00' };

test.each([
  ['nothing chosen', {}, '&sort=createddate&order=desc'],
  [
    'all of them',
    { sort: 'date_asc' as const, search: 'R&D plan', training: '2', trainingPath: '12', type: '7', sendingDate: RANGE },
    '&sort=createddate&order=asc&search=R%26D%20plan&training=2&path=12&type=7&createddate=2024-03-01_2024-03-05',
  ],
  ['half a range', { sendingDate: { from: RANGE.from, to: '' } }, '&sort=createddate&order=desc'],
])('filters in a request: %s', (_, filters, query) => expect(buildFiltersQueryParams(filters)).toBe(query));

test('an answer without its half shows nothing and ends the list', () => {
  // The second answer has a document but no metadata, so its data is ignored and the empty cursor
  // marks the end.
  const page = { list: [], items: {}, nextCursor: '', numberOfResults: 0, filtersOptions: {} };
  expect([formatLegalDocuments(null), formatLegalDocuments({ data: [{ id: 1 }] })]).toEqual([page, page]);
});

test('the list grows to its end, each document once, and then nothing is asked any more', async () => {
  await run(fetchLegalDocuments());
  expect(shownIds()).toHaveLength(30);
  expect(legalDocumentsSelector(getState())[0]).toEqual({
    id: 365,
    type: 'Tally sheet',
    sendingDate: '05/03/2024, 09h00',
    trainingTitle: 'R&D plan',
    trainingPathTitle: '',
  });

  // Whoever scrolls fast asks twice.
  store.dispatch(loadMoreLegalDocuments());
  await run(loadMoreLegalDocuments());
  // Two dispatches in a row add one page only: 30 become 60.
  expect([shownIds().length, flag('LEGAL_DOCUMENTS_HAS_LOADED_ALL')]).toEqual([60, false]);
  await run(loadMoreLegalDocuments());
  // Three pages of 30, 30 and 5 give the ids from 365 down to 301, without a gap or a repeat.
  expect(shownIds()).toEqual(Array.from({ length: 65 }, (_, index) => 365 - index));
  expect(flag('LEGAL_DOCUMENTS_HAS_LOADED_ALL')).toBe(true);

  await run(loadMoreLegalDocuments());
  // Four more dispatches followed the first fetch, yet only two further requests went out: one was
  // a duplicate, and the last came after the end was reached.
  expect(await asked()).toEqual([FIRST_PAGE, expect.stringContaining('&after='), expect.stringContaining('&after=')]);
  expect(legalDocumentsSelector(getState()).at(-1)).toMatchObject({ sendingDate: undefined, trainingTitle: '' });

  await run(refreshLegalDocuments());
  // A refresh starts again from the first page and takes back the mark that everything is loaded.
  expect([shownIds().length, flag('LEGAL_DOCUMENTS_HAS_LOADED_ALL')]).toEqual([30, false]);
});

test('filters count once their documents are there', async () => {
  await run(fetchLegalDocuments());
  const filters = { ...getDefaultFiltersValue(), search: 'r&d', type: '7' };
  await platform.addFault({ method: 'GET', path: LIST, status: 500 });
  await run(fetchLegalDocumentsWithFilters(filters));
  // The failed request leaves the former 30 documents in place, and the filters that it carried do
  // not count as chosen.
  expect([flag('LEGAL_DOCUMENTS_ERROR'), hasFiltersSelector(getState()), shownIds().length]).toEqual([true, false, 30]);

  // A page of the former list is of no use any more.
  store.dispatch(loadMoreLegalDocuments());
  await run(fetchLegalDocumentsWithFilters(filters));
  // Only document 363 is shown, so nothing from the page requested just before was added to the
  // filtered list.
  expect([flag('LEGAL_DOCUMENTS_ERROR'), isSearchSelector(getState()), shownIds()]).toEqual([false, true, [363]]);
  expect(searchResultsStatsSelector(getState())).toEqual({ searchTerm: 'r&d', numberOfResults: 1 });
  const { trainings, trainingPaths, types } = filtersSelector(getState());
  // A filter that was not chosen has the empty value, which is also the value of the option "All".
  expect([trainings?.value, trainingPaths?.options.length, types?.value]).toEqual(['', 3, '7']);
  // "All" stands in front of the platform's types. A type without a name still gets an option,
  // with an empty label.
  expect([types?.options[0], types?.options[7], types?.options[14]]).toEqual([
    { value: '', label: 'All' },
    { value: '7', label: 'Course program' },
    { value: '14', label: '' },
  ]);

  // Another order is no search.
  await run(fetchLegalDocumentsWithFilters({ ...getDefaultFiltersValue(), sort: 'date_asc' }));
  // A changed order counts as a filter but not as a search. The oldest dated document, 302, leads;
  // 301 has no sending date.
  expect([hasFiltersSelector(getState()), isSearchSelector(getState()), shownIds()[0]]).toEqual([true, false, 302]);

  await platform.addFault({ method: 'GET', path: LIST, status: 500 });
  await run(refreshLegalDocuments());
  // A failed refresh shows a toast and keeps the documents on the screen, unlike a failed fetch
  // with filters, which sets the error flag.
  expect(showError).toHaveBeenCalledWith('Something went wrong, please try again later');
  expect(shownIds()).toHaveLength(30);
});

test('a document opens in the tab of the press, and only with a network', async () => {
  const open = jest.spyOn(LinkingService, 'openUrlLater').mockResolvedValue();
  store.dispatch(downloadLegalDocument(301));
  // Checked before anything is awaited: the tab must open within the dispatch itself, while the
  // address is still a promise.
  expect(open).toHaveBeenCalledTimes(1);
  const file = await fetch(String(await open.mock.lastCall?.[0]).replace('acme.', ''));
  expect(file.headers.get('Content-Type')).toBe('application/pdf');
  await untilQuiet(store);

  await run(downloadLegalDocument(999));
  // For an id that yields no document the tab has already been requested, so the promise resolves
  // to undefined instead of an address.
  expect(await open.mock.lastCall?.[0]).toBeUndefined();
  store.dispatch(storeConnectionState(false));
  await run(downloadLegalDocument(301));
  // The first message belongs to document 999, the second to the attempt without a connection.
  expect(showError.mock.calls).toEqual([['Something went wrong, please try again later'], ['No internet connection']]);
  // Still two calls, for 301 and 999: without a connection no tab is requested.
  expect(open).toHaveBeenCalledTimes(2);

  await run(fetchLegalDocuments());
  // Offline, the fetch ends in the error flag with loading switched off, and no list request
  // reaches the platform.
  expect([flag('LEGAL_DOCUMENTS_ERROR'), flag('LEGAL_DOCUMENTS_LOADING'), await asked()]).toEqual([true, false, []]);
});
