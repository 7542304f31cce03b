/*
 * Checks the reducer of the course lists and the formatters that turn the platform's answers into
 * records. The reducer tests fold actions over a state and look at two things that must agree: the
 * ids a list holds and the shared records in `all`. The formatter tests build a small answer from
 * defaults, override the fields that matter and compare what comes out.
 */
import type { StepStatus } from '@/modules/steps/types';
import { device } from '@/platform/device';
import {
  noteStanding,
  removeTrainings,
  storeFinishedTraining,
  storeForceReFetchTabUpdate,
  storeMyTrainingsByProgressMigratedVersion,
  storeResults,
  storeTraining,
} from './actions';
import type { ListedTraining, ModuleAnswer, StepAnswer, TrainingDetailAnswer } from './answers';
import { formatSessionError, formatTraining } from './formatters/detail';
import { formatTrainingFinished } from './formatters/end';
import { formatTrainingForHome, formatTrainings } from './formatters/lists';
import { INITIAL_STATE, trainingsReducer } from './reducer';
import type { TrainingsState } from './types';

const listed = (id: number, title = `Course ${id}`): ListedTraining => ({
  id,
  title,
  imageUrl: null,
  type: 'elearning',
  duration: 30,
  progress: 0,
  score: null,
  locked: false,
});

const pageOf = (page: number, ...data: ListedTraining[]) =>
  storeMyTrainingsByProgressMigratedVersion(
    { data, page, nbPages: 2, nbResults: 4, limitExceeded: false },
    'in_progress',
  );

const reduce = (...actions: Parameters<typeof trainingsReducer>[1][]): TrainingsState =>
  actions.reduce(trainingsReducer, INITIAL_STATE);

const idsOf = ({ all }: TrainingsState) => all.map(({ id }) => id);

describe('the lists', () => {
  // Page 2 repeats course 9 under a new title, so five entries make four courses. The tests of
  // this group share this state and compare against it by identity, so the reducer must not change
  // it in place.
  const loaded = reduce(pageOf(1, listed(7), listed(3), listed(9)), pageOf(2, listed(9, 'New title'), listed(4)));

  test('a later page adds what is new, a first one replaces the list, and no course is forgotten', () => {
    expect(loaded.in_progress.data).toEqual([7, 3, 9, 4]);
    expect(loaded.all[2]?.title).toBe('New title');

    // The list is marked out of date first, so that the false `reFetchTab` below can only come
    // from the first page that follows.
    const renewed = [storeForceReFetchTabUpdate('in_progress', true), pageOf(1, listed(4))].reduce(
      trainingsReducer,
      loaded,
    );
    expect(renewed.in_progress).toMatchObject({ data: [4], page: 1, nbResults: 4, reFetchTab: false });
    expect(idsOf(renewed)).toEqual([7, 3, 9, 4]);
  });

  test('a course that is done leaves its list in place, and the next page goes on where the platform does', () => {
    const ids = Array.from({ length: 32 }, (_, index) => index + 1);
    const held = reduce(pageOf(1, ...ids.map((id) => listed(id))));
    const shown = { ...held, in_progress: { ...held.in_progress, page: 2, nbPages: 3, nbResults: 40 } };
    const done = { trainingId: 5, list: 'finished', progress: 100, score: 80 } as const;
    // 32 of 40 courses were held, from two pages. Without course 5 the one that was 33rd moves up
    // to place 32, onto page 2, so `page` falls back to 1: going on with page 3 would skip it.
    // What page 2 brings again is not added twice.
    const { in_progress, finished, all } = trainingsReducer(shown, noteStanding(done));
    expect(in_progress).toMatchObject({
      data: ids.filter((id) => id !== 5),
      page: 1,
      nbResults: 39,
      reFetchTab: false,
    });
    // Course 5 has index 4, as the ids start at 1. The finished list is marked out of date, so
    // that it is loaded again when it is shown next.
    expect([finished.reFetchTab, all[4]]).toMatchObject([true, { progress: 100, score: 80 }]);

    const chosen = { ...shown, in_progress: { ...shown.in_progress, isChoice: true } };
    expect(trainingsReducer(chosen, noteStanding(done)).in_progress.data).toEqual(ids);
  });

  test('a page leaves what else is known of its courses, and the records that it does not change', () => {
    const opened = trainingsReducer(loaded, storeResults(3, { score: 80 }, 5));
    const again = trainingsReducer(opened, pageOf(1, listed(3)));
    expect(again.all[1]).toMatchObject({ title: 'Course 3', results: { score: 80, lastFetchDate: 5 } });
    // The page brought the same fields as before, so the very same object must stay: a copy would
    // look like a change to whatever compares references.
    expect(again.all[1]).toBe(opened.all[1]);
  });

  // How a course ended needs a record to attach to, so for course 8 the same state comes back. A
  // stored detail is enough to make the record, which goes last in `all`.
  test('a part of a course that is not known makes no course', () => {
    expect(trainingsReducer(loaded, storeFinishedTraining(8, { trainingsubscription: {} }))).toBe(loaded);
    expect(idsOf(trainingsReducer(loaded, storeTraining(8, { id: 8 })))).toEqual([7, 3, 9, 4, 8]);
  });

  test('removed courses leave the records and the list of those under way', () => {
    const { in_progress, all } = trainingsReducer(loaded, removeTrainings([3, 4]));
    expect([in_progress.data, all.map(({ id }) => id)]).toEqual([
      [7, 9],
      [7, 9],
    ]);
    expect(trainingsReducer(loaded, removeTrainings([]))).toBe(loaded);
  });
});

const step = (fields: Partial<StepAnswer> = {}): StepAnswer => ({
  id: 1,
  title: 'Step',
  position: 1,
  stepWidget: 'text',
  userState: 'notstarted',
  ...fields,
});

const module = (fields: Partial<ModuleAnswer> = {}): ModuleAnswer => ({
  id: 1,
  title: 'Module',
  type: 'online',
  position: 1,
  isModuleAccessible: true,
  ...fields,
});

const detail = (modules: ModuleAnswer[], training: Partial<TrainingDetailAnswer['training']> = {}) => ({
  training: { trainingId: 7, trainingTitle: 'Course', trainingType: 'elearning', duration: 30, ...training },
  trainingsubscription: { id: 0, iduser: 1, progress: 40 },
  trainingsession: {},
  modules,
});

describe('the detail', () => {
  // After the name come the step's fields, whether its module is open, `trainingSequence` and the
  // status. In a closed module a blocked step is "locked" under sequence 1 and "notaccessible"
  // under 0. Reopening shows on the step that was not started, while a failed one stays "failed".
  // The last step is blocked too, but with an open module and sequence 0 its own state comes
  // through.
  test.each<[string, Partial<StepAnswer>, boolean, number, StepStatus]>([
    ['another step comes first', { blocked: 1 }, false, 1, 'locked'],
    ['the order is free and the module closed', { blocked: 1 }, false, 0, 'notaccessible'],
    ['a new step is reopened', { reopened: 1 }, true, 0, 'reopened'],
    ['a failed step is reopened', { reopened: 1, userState: 'failed' }, true, 1, 'failed'],
    ['nothing stands in the way', { blocked: 1, userState: 'success' }, true, 0, 'success'],
  ])('status of a step: %s', (_, fields, isModuleAccessible, trainingSequence, status) => {
    const answer = detail([module({ isModuleAccessible, steps: [step(fields)] })], { trainingSequence });
    expect(formatTraining(answer).steps[1]?.status).toBe(status);
  });

  test('modules and steps stand in their order, under numbers', () => {
    // Positions turn modules 12, 11 into 11, 12. Step 8 has position 3 while 6 and 7 share
    // position 1, which gives 6, 7, 8. Ids that arrive as text leave as numbers, and null steps
    // become an empty list.
    const answer = detail([
      module({ id: '12', position: 2, steps: [step({ id: '8', position: 3 }), step({ id: 6 }), step({ id: 7 })] }),
      module({ id: 11, position: 1, steps: null }),
    ]);
    // Kept to prove that sorting does not reorder the arrays of the answer itself.
    const former = structuredClone(answer);
    const { training, modules, steps } = formatTraining(answer);
    expect(training).toMatchObject({ modules: [11, 12], nbSteps: 3, unfinishedItem: false, trainingDesigners: [] });
    // The subscription id of 0 in `detail` leaves no such key, not even an undefined one.
    expect(training).not.toHaveProperty('subscriptionId');
    expect([modules[11]?.stepsList, modules[12]?.stepsList]).toEqual([[], [6, 7, 8]]);
    expect(steps[8]?.id).toBe(8);
    expect(answer).toEqual(former);
  });

  test('a tablet has pictures of its own, or none', () => {
    const answer = detail([], { trainingImgUrl: 'https://acme.example/phone.png' });
    expect(formatTraining(answer).images).toEqual([
      { remoteUri: 'https://acme.example/phone.png', fileName: 'training-7' },
    ]);
    const isTablet = jest.spyOn(device, 'isTablet').mockReturnValue(true);
    // The answer has only the general picture, and a tablet does not fall back to it.
    expect(formatTraining(answer)).toMatchObject({ training: { imageUrl: undefined }, images: [] });
    isTablet.mockRestore();
  });
});

// Judged at 12:00 UTC on 2 January, the second course opens an hour later and the third has closed
// an hour before. The last one opens later too, but without an end it gives no message.
test.each([
  ['2026-01-01 10:00:00', '2026-01-03 10:00:00', undefined],
  ['2026-01-02 13:00:00', '2026-01-03 10:00:00', 'Course accessible from 02/01/2026, 14h00 to 03/01/2026, 11h00.'],
  ['2026-01-01 10:00:00', '2026-01-02 11:00:00', 'Course no longer accessible.'],
  ['2026-01-02 13:00:00', null, undefined],
])('a course that is open from %s to %s tells at noon: %s', (start, end, message) => {
  jest.useFakeTimers({ now: new Date('2026-01-02T12:00:00Z') });
  // Puts local time an hour ahead, 13:00 becoming 14:00, so that a message built from the UTC
  // fields would show. The hour is neither padded nor wrapped: the table must keep to hours from
  // 09 to 22.
  const toLocal = (date: string | null) => date?.replace(/ (\d+)/, (_, hour) => ` ${Number(hour) + 1}`);
  const trainingSession = {
    trainingSubscriptionState: 'validated',
    trainingSessionStartDate: toLocal(start),
    trainingSessionEndDate: toLocal(end),
    trainingSessionStartDateUtc: start,
    trainingSessionEndDateUtc: end,
  };
  expect(formatSessionError({ id: 7, trainingSession })?.split('\n')[0]).toBe(message);
  jest.useRealTimers();
});

test('the certificate of a finished course is an icon of the platform, else a picture of its own', () => {
  const certificateOf = (certificate: object) => formatTrainingFinished({ done: true, certificate }).certificateUrl;
  expect(certificateOf({ iconName: 'medal.svg', imgUrl: '/own.png' })).toMatch(/\/pictures\/certificates\/medal\.svg$/);
  expect(certificateOf({ iconName: '', imgUrl: '/own.png' })).toBe('/own.png');
  expect(certificateOf({})).toBeUndefined();
});

test('courses of the home screen have numbers for ids, and their pictures are kept', () => {
  const answer = { trainingId: '12', trainingTitle: 'Excel', deadline: '2026-03-30 23:59:59', type: 'blended' };
  const { list, items, images } = formatTrainings(
    [
      { ...answer, trainingImgUrl: 'https://acme.example/a.png?sign=1' },
      { ...answer, trainingId: 3 },
    ],
    'ongoing',
  );
  expect(list).toEqual([12, 3]);
  expect(items[12]).toMatchObject({ trainingId: 12, deadline: '2026-03-30', statusType: 'ongoing' });
  expect(images).toEqual([{ remoteUri: 'https://acme.example/a.png?sign=1', fileName: 'training-12' }]);

  // The key lacks the query that the answer's address ends in, and the stored picture is found all
  // the same.
  const pictures = { 'https://acme.example/a.png': 'images/training-12.png' };
  expect(formatTrainingForHome(items[12], pictures)).toMatchObject({
    type: 'Blended learning course',
    trainingImgUrl: expect.stringMatching(/images\/training-12\.png$/),
  });
  expect(formatTrainingForHome(undefined, pictures)).toBeUndefined();
});
