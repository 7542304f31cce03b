import { parseUrlParams } from '@/utils/query';
import { formatFiltersDeepLink, formatFiltersReducerToDTO } from './filters';
import { getTrainingFlagByProgressKey, getTrainingFlagKey } from './listTypes';

test.each([
  [{}, true, { sort: 'registrationDate', order: 'desc' }],
  [{}, false, { sort: 'name', order: 'asc' }],
  [{ sort: 'name' }, true, { sort: 'name', order: 'desc' }],
  [
    { sort: 'date_asc', search: 'excel', trainingType: '', trainingPath: 12, trainingCategories: [], deadlines: [] },
    true,
    { sort: 'registrationDate', order: 'asc', search: 'excel', trainingPath: 12, trainingCategories: [], deadline: {} },
  ],
  [{ deadlines: ['late' as const] }, false, { sort: 'name', order: 'asc', deadline: { late: true } }],
])('%j in a company that lists by date (%s) is asked for by %j', (filters, isChronological, request) => {
  expect(formatFiltersReducerToDTO(filters, isChronological)).toEqual(request);
});

test.each([
  [
    'search=excel&sort=registrationDate&order=asc&trainingCategories[0]=5&deadline[late]=1',
    true,
    { search: 'excel', sort: 'date_asc', trainingCategories: [5], deadlines: ['late'] },
  ],
  [
    'sort=name&order=DESC&trainingType=remote&trainingPath=7',
    true,
    { sort: 'name_asc', trainingType: 'remote', trainingPath: '7' },
  ],
  ['sort=name&trainingType=', true, { sort: 'date_desc' }],
  ['order=desc&deadline[late]=0&deadline[soonToBeLate]=1', false, { sort: 'name_asc', deadlines: ['soon_to_be_late'] }],
])('the link "%s" of a company that lists by date (%s) names %j', (link, isChronological, filters) => {
  expect(formatFiltersDeepLink(parseUrlParams(link), isChronological)).toEqual(filters);
});

test('each list and each course has flags of its own', () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  expect(getTrainingFlagByProgressKey('LOADING', 'in_progress')).toBe('MY_TRAININGS_BY_PROGRESS_LOADING_IN_PROGRESS');
  expect(getTrainingFlagByProgressKey('LOADING', '')).toBeUndefined();
  expect(warn).not.toHaveBeenCalled();
  expect(getTrainingFlagByProgressKey('DEFAULT', 'finished')).toBe('');
  expect(warn).toHaveBeenCalledWith('getTrainingFlagByProgressKey | No type was found by DEFAULT');
  expect(getTrainingFlagKey('FETCH_RESULTS_ERROR', 7)).toBe('FETCH_TRAINING_7_RESULTS_ERROR');
});
