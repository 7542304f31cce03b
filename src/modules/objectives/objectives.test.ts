import { toCard } from './cards';
import { getValidFiltersValue, toFiltersQuery, toPageQuery } from './filters';
import { formatDetails, formatObjectives } from './formatters';
import { selectDefaultTab } from './tabs';
import type { ObjectiveRecord } from './types';

const XP = { from: 10, to: 500, metadata: { min: 0, max: 600 } };

test('filters are written as the platform reads them, with days that are the learner’s own', () => {
  const filters = toFiltersQuery({
    search: 'R&D #1',
    startDate: { from: new Date(2024, 2, 1), to: '' },
    gamification: true,
    xp: { from: 10, to: '', metadata: { min: 0, max: 300 } },
  });
  expect(toPageQuery({ kind: 'completed', size: 30, cursor: 'Pj4+MzA=', filtersQuery: filters })).toBe(
    'size=30&order=desc&types[]=finished&types[]=finished_objective&types[]=timespent_real' +
      '&types[]=timespent_eduduration&after=Pj4%2BMzA%3D&progress=finished' +
      '&search=R%26D%20%231&startdate=2024-03-01_&gamification=true&xp=10_300',
  );
  // Points only count among goals that give some, and 0 is a bound.
  expect(toFiltersQuery({ xp: XP })).toBe('');
  expect(toFiltersQuery({ gamification: true, xp: { ...XP, from: '', to: 0 } })).toBe('gamification=true&xp=0_0');
});

test('a range of points holds as long as the platform knows a maximum', () => {
  expect(getValidFiltersValue({ xp: XP }, { maxPoints: 300 }).xp).toEqual({
    from: 10,
    to: '',
    metadata: { min: 0, max: 300 },
  });
  expect(getValidFiltersValue({ xp: XP }).xp).toEqual({ from: '', to: '' });
  const startDate = { from: '', to: '2024-03-01' };
  expect(getValidFiltersValue({ startDate }).startDate).toEqual(startDate);
});

const perimeter = (objectivePerimeterType: string, objectiveTargetId: number | string, title = '') => ({
  objectivePerimeterType,
  objectiveTargetId,
  trainingTitle: title,
});

const ROUTE: ObjectiveRecord = { objectiveId: 1, title: 'A', progress: 50, points: 0, detailsState: 'opened' };

test('only what the rule asks for can be done', () => {
  const details = formatDetails({
    objectiveData: [
      {
        perimeters: [
          perimeter('training', '12', 'First'),
          perimeter('training_path', '12'),
          perimeter('skill', 3),
          perimeter('training', 12, 'Second'),
        ],
      },
    ],
    trainingsData: [{ trainingId: '12' }],
  });
  const card = toCard({ ...ROUTE, rule: 'finished', details }, 1, '');
  expect(card.details?.list).toMatchObject([
    { title: 'First', perimeterType: 'Course', completed: true },
    { perimeterType: 'Learning path', completed: false },
  ]);
  expect(toCard({ ...ROUTE, rule: 'finished', details, detailsState: 'loading' }, 1, '').details).toBeUndefined();
});

test('times are told as they are spoken of', () => {
  const details = { ...formatDetails({ totalRuleValue: 1800 }), ruleValue: 90 };
  expect(toCard({ ...ROUTE, rule: 'timespent_real', details }, 1, '').details).toMatchObject({
    timeTotal: '1h30',
    timeSpent: '30 minutes',
    timeToSpend: '1 hour',
  });
});

test.each([
  [{}, { numberOfResults: 0, nextCursor: '', filtersOptions: {} }],
  [{ metadata: {}, data: [], filters: { points: { higher: '120' } } }, { filtersOptions: { maxPoints: 120 } }],
  [{ metadata: {}, data: [], filters: { points: { higher: 'abc' } } }, { filtersOptions: {} }],
])('page %#', (answer, page) => {
  expect(formatObjectives(answer)).toMatchObject(page);
});

test.each([
  [undefined, 1],
  [{ nbNotStarted: 3, nbOngoing: 2 }, 1],
  [{ nbNotStarted: 3, nbOngoing: 0 }, 0],
  [{ nbNotStarted: 0, nbOngoing: 0 }, 2],
])('with %o goals the page opens on tab %i', (counts, index) => {
  expect(selectDefaultTab(counts)).toBe(index);
});
