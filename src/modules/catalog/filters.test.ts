import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeFilterOptions, storeSelectedFilters } from '@/modules/filters/actions';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';
import { startEmptyStore } from '@/store/testStore';
import { objectToQueryString, parseUrlParams } from '@/utils/query';
import { filterEmptyValues } from '@/utils/records';
import { filtersGenerator, hasFiltersGenerator, isSearchGenerator } from './filterSelectors';
import { formatFiltersDeepLink, formatFiltersDeeplinkToReducer, formatFiltersReducerToDTO } from './filters';
import type { CatalogFilterItem, CatalogFiltersValue } from './types';

const item = (id: number | string, name: string): CatalogFilterItem => ({ id, name, label: name });

const OPTIONS = {
  showCertificateCheckbox: true,
  keywords: [
    { value: 12, label: 'Safety' },
    { value: 40, label: 'Writing' },
  ],
  skills: [{ value: 3, label: 'Listening' }],
  languages: [{ value: 2, label: 'French' }],
  locations: [{ value: 'Porto', label: 'Porto' }],
  groups: [{ value: 1, label: 'Sales', image: null }],
  trainingTypes: [{ value: 'remote', label: 'Virtual classroom' }],
};

const VALUE: CatalogFiltersValue = {
  search: 'a & b',
  sort: 'name_desc',
  notRegisteredTo: true,
  certifying: true,
  keywords: [item(40, 'Writing'), item(12, 'Safety')],
  skills: [item(3, 'Listening')],
  languages: [item(2, 'French')],
  locations: [item('Porto', 'Porto')],
  groups: [item(1, 'Sales')],
  trainingTypes: [item('remote', 'Virtual classroom')],
  catalogTrainingCategories: { category: 1, subCategory: 12 },
  priceRange: { min: 0, max: 200 },
  // Late in the evening: elsewhere the next day has begun.
  sessionDateRange: { from: new Date(2026, 2, 9, 23, 30), to: new Date(2026, 2, 11) },
};

test('a request has what was chosen, and no more', () => {
  const value = {
    search: 'a b',
    keywords: [item('12', 'Safety'), item('40', 'Writing')],
    catalogTrainingCategories: { category: 3, subCategory: null },
    certifying: false,
    priceRange: { min: 0, max: 200 },
    sessionDateRange: { from: new Date(), to: '' },
  };
  expect(formatFiltersReducerToDTO(value, true)).toEqual({
    search: 'a b',
    sort: 'creationDate',
    order: 'desc',
    keywords: [12, 40],
    catalogTrainingCategories: { category: 3, subCategory: 'all' },
    priceRange: { min: 0, max: 200 },
  });
  expect(formatFiltersReducerToDTO({}, false)).toEqual({ sort: 'name', order: 'asc' });
});

test('a link with the parameters of a request brings back what was chosen', () => {
  const query = objectToQueryString(filterEmptyValues(formatFiltersReducerToDTO(VALUE)));
  expect(query).toContain('sessionDateRange[startDate]=2026-03-09&sessionDateRange[endDate]=2026-03-11');

  const { priceRange: _, ...others } = VALUE;
  expect(formatFiltersDeeplinkToReducer(formatFiltersDeepLink(parseUrlParams(query)), OPTIONS)).toEqual({
    ...others,
    sessionDateRange: { from: new Date(2026, 2, 9), to: new Date(2026, 2, 11) },
  });
});

test.each([
  ['sort=name', true, { sort: 'name_desc' }],
  ['sort=name&order=asc', true, { sort: 'name_asc' }],
  ['sort=price&order=asc', true, { sort: 'date_asc' }],
  ['order=asc', true, { sort: 'date_desc' }],
  ['sort=name', false, { sort: 'name_asc' }],
  ['keywords=12', true, {}],
  ['keywords[0]=12&keywords[1]=99', true, { keywords: [item(12, 'Safety')] }],
  [
    'catalogTrainingCategories[category]=3&catalogTrainingCategories[subCategory]=all',
    true,
    {
      catalogTrainingCategories: { category: 3, subCategory: null },
    },
  ],
  ['sessionDateRange[startDate]=soon&sessionDateRange[endDate]=2026-03-11', true, {}],
  ['certifying=0&notRegisteredTo=1', true, { notRegisteredTo: true }],
])('a link with "%s", by date: %p', (query, isChronological, chosen) => {
  const linked = formatFiltersDeepLink(parseUrlParams(query), isChronological);
  expect(formatFiltersDeeplinkToReducer(linked, OPTIONS)).toEqual({
    sort: isChronological ? 'date_desc' : 'name_asc',
    notRegisteredTo: false,
    certifying: false,
    sessionDateRange: { from: '', to: '' },
    ...chosen,
  });
});

test('what the platform does not offer cannot be chosen by a link', () => {
  const linked = formatFiltersDeepLink(parseUrlParams('certifying=1&keywords[0]=12'));
  expect(formatFiltersDeeplinkToReducer(linked, { keywords: [] })).toMatchObject({ certifying: false });
  expect(formatFiltersDeeplinkToReducer(linked, { keywords: [] })).not.toHaveProperty('keywords');
});

describe('in the store', () => {
  let store: Awaited<ReturnType<typeof startEmptyStore>>['store'];
  const setCompany = (catalog: object) =>
    store.dispatch(storeCompanyInfos({}, {}, {}, {}, { catalog: { activated: true, ...catalog } }, {}));
  const selected = selectedFiltersGenerator('newTrainings');

  beforeEach(async () => {
    ({ store } = await startEmptyStore());
  });

  test.each([
    [{}, 'chronological', false, false],
    [{ search: 'abc' }, 'chronological', false, true],
    [{ sort: 'name_desc' }, 'chronological', true, false],
    [{ sort: 'date_desc' }, 'alphabetical', true, false],
    [{ search: '', keywords: [], sessionDateRange: { from: '', to: '' } }, 'chronological', false, false],
    [{ sessionDateRange: { from: new Date(), to: new Date() } }, 'chronological', true, true],
  ])('%p, with the order %s: filtered %p, searched %p', (value, activated_list_order, hasFilters, isSearch) => {
    setCompany({ activated_list_order });
    store.dispatch(storeSelectedFilters('newTrainings', value));
    const state = store.getState();
    expect([hasFiltersGenerator(selected)(state), isSearchGenerator(selected)(state)]).toEqual([hasFilters, isSearch]);
  });

  test('the dialog offers what the company and the platform have a use for, and shows what was chosen', () => {
    const offered = () =>
      Object.entries(filtersGenerator('newTrainings')(store.getState())).flatMap(([name, entry]) =>
        entry ? name : [],
      );
    expect(offered()).toEqual(['search', 'sort', 'notRegisteredTo']);

    setCompany({ filtersessiondateandlocation: true, filtertrainingtype: false });
    const design = { category: { id: 12, name: 'Design' }, subCategories: [] };
    const availableCategories = [{ ...design, subCategories: [{ category: design.category, countTrainings: 4 }] }];
    store.dispatch(storeFilterOptions('trainings', { ...OPTIONS, languages: [], availableCategories }));
    store.dispatch(storeSelectedFilters('newTrainings', VALUE));
    expect(offered()).toEqual([
      ...['search', 'sort', 'notRegisteredTo', 'certifying', 'catalogTrainingCategories', 'groups', 'keywords'],
      ...['skills', 'sessionDateRange', 'locations'],
    ]);
    expect(filtersGenerator('newTrainings')(store.getState())).toMatchObject({
      catalogTrainingCategories: { options: [{ name: 'Design', subCategories: [{ id: 12, name: 'Design (4)' }] }] },
      groups: { value: [1], options: [{ id: 1, name: 'Sales' }] },
      keywords: { value: ['Writing', 'Safety'], options: [item(12, 'Safety'), item(40, 'Writing')] },
    });
  });

  test('languages have the names that the learner’s own has for them', () => {
    setCompany({ filtersessiondateandlocation: true });
    const languages = [
      { value: 4, label: 'Arabe (Egypt)' },
      { value: 6, label: 'Esperanto' },
    ];
    store.dispatch(storeFilterOptions('trainings', { languages }));
    store.dispatch(storeSelectedFilters('newTrainings', { languages: [item(4, 'Arabe (Égypte)')] }));
    expect(filtersGenerator('newTrainings')(store.getState()).languages).toEqual({
      value: ['Arabic (Egypt)'],
      options: [item(4, 'Arabic (Egypt)'), item(6, 'Esperanto')],
    });
  });
});
