/*
 * Checks the list selectors, mostly against a real store filled through the same actions the app
 * dispatches. The first tests cover cards that stay the same across pages, the filter dialog
 * before and after company settings arrive, and the difference between a filter and a search. The
 * last group calls the on-device filter directly with a hand-made state and a fixed clock.
 */
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeFilterOptions, storeSelectedFilters } from '@/modules/filters/actions';
import { entityHasFiltersSelector, entitySearchResultsStatsSelector } from '@/modules/filters/selectors';
import { startEmptyStore } from '@/store/testStore';
import { storeMyTrainingsByProgressMigratedVersion } from './actions';
import { getDefaultFiltersValue, type ValidFiltersValue } from './filters';
import {
  filteredTrainingsSelector,
  filtersGenerator,
  hasFiltersGenerator,
  hasLoadedAllGenerator,
  isSearchGenerator,
  selectedFiltersGenerator,
  trainingsGenerator,
} from './listSelectors';
import { INITIAL_STATE } from './reducer';
import type { TrainingRecord } from './types';

const LIST = 'trainingsByProgress';

let store: Awaited<ReturnType<typeof startEmptyStore>>['store'];
// Each test starts from an empty store, so filters and settings stored by one can't reach the
// next.
beforeEach(async () => {
  ({ store } = await startEmptyStore());
});

// The cards are compared by identity, not by content, since a new object with equal fields would
// be enough to have a card drawn again.
test('a page that arrives makes new cards for its own courses alone', () => {
  const pageOf = (page: number, ...ids: number[]) => {
    const course = { imageUrl: null, type: 'elearning', duration: 90, progress: 0, score: null, locked: false };
    const data = ids.map((id) => ({ ...course, id, title: `Course ${id}` }));
    return storeMyTrainingsByProgressMigratedVersion(
      { data, page, nbPages: 2, nbResults: 4, limitExceeded: false },
      'finished',
    );
  };
  // The same selector has to serve both reads: its behaviour from one state to the next is the
  // point.
  const cardsSelector = trainingsGenerator('finished');
  const hasLoadedAll = hasLoadedAllGenerator('finished');
  store.dispatch(pageOf(1, 7, 3));
  const former = cardsSelector(store.getState());
  expect(former[0]).toMatchObject({ title: 'Course 7', type: 'E-learning course', educationalTime: '1h30' });
  // One page of two is held, so there is more to load; the second page turns this to true.
  expect(hasLoadedAll(store.getState())).toBe(false);

  store.dispatch(pageOf(2, 9, 4));
  const cards = cardsSelector(store.getState());
  // Ids of the second page follow those of the first in the order they were sent, neither sorted
  // nor regrouped.
  expect(cards.map(({ id }) => id)).toEqual([7, 3, 9, 4]);
  expect([cards[0] === former[0], cards[1] === former[1]]).toEqual([true, true]);
  expect(hasLoadedAll(store.getState())).toBe(true);
});

test('the dialog offers what the company uses, and shows what is in force', () => {
  const filtersSelector = filtersGenerator(LIST);
  store.dispatch(
    storeFilterOptions(LIST, {
      trainingCategories: [{ value: 5, label: 'Safety', children: null }],
      trainingTypes: [{ value: 'elearning', label: 'E-learning' }],
      trainingPaths: [{ value: 12, label: 'Safety' }],
    }),
  );
  // No settings are stored yet, so types stay absent although an option for them exists. The
  // path's number 12 is offered as the text '12', below an entry for all.
  expect(filtersSelector(store.getState())).toMatchObject({
    sort: { value: 'date_desc' },
    categories: { value: [], options: [{ id: 5, name: 'Safety', subCategories: [] }] },
    trainingTypes: undefined,
    deadlines: undefined,
    trainingPaths: { value: '', options: [{ label: '-- All --' }, { value: '12' }] },
  });

  const settings = {
    catalog: { filtertrainingtype: true },
    feature: { enable_training_deadline: true },
    mytrainings: { training_order: 'alphabetical' },
  };
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, settings, {}));
  // The selector made at the start must notice the new settings, which change the default order as
  // well as the filters on offer.
  expect(filtersSelector(store.getState())).toMatchObject({
    sort: { value: 'name_asc' },
    trainingTypes: { value: '', options: [{ label: 'All' }, { value: 'elearning' }] },
    deadlines: { value: [], options: ['soon_to_be_late', 'late'] },
  });
});

test('another order is a filter, and no search', () => {
  const selectedSelector = selectedFiltersGenerator(LIST);
  const [hasFilters, isSearch] = [hasFiltersGenerator(selectedSelector), isSearchGenerator(selectedSelector)];
  // Reads the same question through the filters module, with defaults handed in by the caller; the
  // two have to agree at each step below.
  const hasAny = entityHasFiltersSelector(LIST, { ...getDefaultFiltersValue(true), categories: [] });
  const read = () => [hasFilters, isSearch, hasAny].map((selector) => selector(store.getState()));

  expect(read()).toEqual([false, false, false]);
  // An order other than the default counts as a filter but leaves `isSearch` false; the text
  // stored next turns that true.
  store.dispatch(storeSelectedFilters(LIST, { sort: 'name_asc' }));
  expect(read()).toEqual([true, false, true]);
  store.dispatch(storeSelectedFilters(LIST, { search: 'excel' }));
  expect(read()).toEqual([true, true, true]);
  expect(entitySearchResultsStatsSelector(LIST)(store.getState())).toEqual({ searchTerm: 'excel' });
});

describe('courses on the device', () => {
  // The deadlines lie on the edges of the range: with today as the 20th, the 19th is late, the
  // 20th and the last second of the 27th are soon, and the 28th is neither.
  const courses: TrainingRecord[] = [
    { id: 1, trainingTitle: 'First aid', type: 'elearning', deadline: '2026-10-27 23:59:59' },
    { id: 2, trainingTitle: 'Travel rules', type: 'blended', deadline: '2026-10-28 00:00:00' },
    { id: 3, trainingPaths: [{ id: 12, name: 'Safety' }], deadline: '2026-10-19 23:59:59' },
    { id: 4, categories: [{ id: 5, name: 'Safety' }], deadline: '2026-10-20 00:00:00' },
  ];

  // At noon, a comparison by the hour would already call the deadline at midnight of the 20th
  // late. By days it is still due today.
  beforeEach(() => jest.useFakeTimers({ now: new Date('2026-10-20T12:00:00') }));
  afterEach(() => jest.useRealTimers());

  // Where clocks change on 25 October, this week is an hour longer.
  test.each<[Partial<ValidFiltersValue>, string, number[]]>([
    [{}, '', [4, 9, 3, 2, 1]],
    [{}, 'finished', [4, 3, 2, 1]],
    [{ search: 'AID ' }, '', [1]],
    [{ trainingType: 'blended' }, '', [2]],
    [{ trainingPath: '12' }, '', [3]],
    [{ categories: [5, 6] }, '', [4]],
    [{ deadlines: ['soon_to_be_late'] }, '', [4, 1]],
    [{ deadlines: ['late', 'soon_to_be_late'] }, '', [4, 3, 1]],
    [{ deadlines: ['late'] }, 'finished', []],
  ])('%j in the list "%s" leaves %j', (filters, statusType, ids) => {
    // Each course takes on the row's status, so the status itself excludes no known course. Id 9
    // isn't among them: it passes when nothing is filtered, and drops out once a status is asked
    // for.
    const all = courses.map((course) => ({ ...course, statusType }));
    const value = { ...getDefaultFiltersValue(true), categories: [], ...filters };
    // The ids go in as 4, 9, 3, 2, 1, unlike the order of the courses, to show that the result
    // follows the given list.
    expect(filteredTrainingsSelector({ ...INITIAL_STATE, all }, [4, 9, 3, 2, 1], value, statusType)).toEqual(ids);
  });
});
