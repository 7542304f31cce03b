import { getFlag } from './constants';
import { buildFiltersQueryParams, findLinkedTab, formatFiltersDeepLink } from './filters';

test.each([
  [{}, '&order=desc'],
  [{ sort: 'date_asc', search: '', type: '', deadlines: [] }, '&sort=subscribedate&order=incr'],
  [{ sort: 'name_desc', deadlines: ['soon_to_be_late'] }, '&sort=name&order=desc&deadline=soon-to-be-late'],
  [
    { search: 'a & b', sort: 'name_asc', type: 'elearning', deadlines: ['soon_to_be_late', 'late'] },
    '&search=a%20%26%20b&sort=name&order=incr&type=elearning&deadline=soon-to-be-late.late',
  ],
] as const)('%j is asked for by %s', (filters, query) => {
  const { deadlines, ...others } = { deadlines: [], ...filters };
  expect(buildFiltersQueryParams({ ...others, deadlines: [...deadlines] })).toBe(query);
  expect(buildFiltersQueryParams({ ...others, deadlines: [...deadlines] }, true)).toBe(query.split('&deadline')[0]);
});

test.each([
  ['', true, { search: '', sort: 'date_desc', type: '' }, 1],
  ['', false, { search: '', sort: 'name_asc', type: '' }, 1],
  ['search=007&sort=subscribedate&progress=notstarted', false, { search: '007', sort: 'date_asc', type: '' }, 0],
  ['sort=name&order=desc&type=remote&progress=notstarted.ongoing', true, { sort: 'name_desc', type: 'remote' }, 1],
  [
    'order=DESC&deadline=soon-to-be-late&progress=finished',
    true,
    { sort: 'date_asc', deadlines: ['soon_to_be_late'] },
    2,
  ],
  ['deadline=late', true, { sort: 'date_desc', deadlines: ['late'] }, 1],
])('the link "%s" of a company that lists by date (%s) names %j and tab %i', (link, isChronological, filters, tab) => {
  const query = new URLSearchParams(link);
  expect(formatFiltersDeepLink(query, isChronological)).toMatchObject(filters);
  expect(findLinkedTab(query)).toBe(tab);
});

test('each list has flags of its own', () => {
  expect(getFlag('LOADING', 'ongoing')).toBe('paths/ongoing_paths/PATHS_LOADING');
});
