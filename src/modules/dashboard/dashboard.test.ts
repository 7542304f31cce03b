import { storeConnectionState } from '@/modules/connection/actions';
import { startTestPlatform, startTestSession, startTestStore } from '@/modules/middleware/testSession';
import { cacheImage } from '@/platform/pictures';
import { loadSections, storeTrainingPaths } from './actions';
import { formatTrainingPathItem, formatTrainingPaths } from './formatters';
import { dashboardSagas } from './sagas';
import {
  formatTrainingForCard,
  reducerToSelector,
  trainingPathsByProgressGenerator,
  trainingPathsGenerator,
} from './selectors';

jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));

const pathOf = (id: number, progress?: number) => ({ id: String(id), type: 'blended', progress });
const answerOf = (...paths: ReturnType<typeof pathOf>[]) => ({
  nbPage: 1,
  nbResult: paths.length,
  pathtrainings: Object.fromEntries(paths.map((path) => [path.id, path])),
});

test('the home screen loads the learning paths, and keeps them when that fails', async () => {
  const platform = await startTestPlatform();
  const { store } = await startTestSession(dashboardSagas);
  const flag = () => store.getState().flags.DASHBOARD_LOADING;
  const load = async () => {
    store.dispatch(loadSections());
    while (flag()) await new Promise((resolve) => setTimeout(resolve, 5));
  };

  await load();
  const cards = trainingPathsGenerator()(store.getState());
  expect(cards.map(({ id, title, progress }) => [id, title, progress])).toEqual([
    [7, 'Management', 100],
    [12, 'Safety', 63],
  ]);
  expect(cards[1]?.trainings[0]).toMatchObject({
    id: 101,
    title: 'First aid',
    type: 'E-learning course',
    progress: 40,
  });
  expect(cacheImage).toHaveBeenCalledWith(cards[1]?.image);

  jest.spyOn(console, 'warn').mockReturnValue();
  await platform.addFault({ method: 'GET', path: '/mw/paths/getMyPathtrainings', status: 500 });
  await load();
  store.dispatch(storeConnectionState(false));
  store.dispatch(loadSections());
  expect(flag()).toBe(false);
  expect(trainingPathsGenerator()(store.getState())).toEqual(cards);
  expect((await platform.requests()).filter(({ path }) => path.includes('Pathtrainings'))).toHaveLength(2);
  await platform.close();
});

test('paths come by rising id, and an empty answer is an empty list', () => {
  expect(formatTrainingPaths(answerOf(pathOf(12), pathOf(3), pathOf(7))).list).toEqual([3, 7, 12]);
  for (const answer of [null, { nbPage: 1, nbResult: 0, pathtrainings: [] }]) {
    expect(formatTrainingPaths(answer)).toEqual({ list: [], items: {} });
  }
});

test('a card says nothing that is not known', () => {
  const path = formatTrainingPathItem({ id: 3, type: 'unknown', score: null, imageUrl: '' });
  expect(reducerToSelector(path, 3)).toEqual({
    id: 3,
    title: '',
    type: '',
    image: undefined,
    progress: 0,
    score: 0,
    educationalTime: '-',
    trainings: [],
  });
  expect([reducerToSelector(path, 0), reducerToSelector(undefined, 3)]).toEqual([null, null]);
  expect(formatTrainingForCard({ title: 'A', type: 'remote' }, 5)).toMatchObject({ id: 5, educationalTime: '-' });
});

test('paths and courses are counted by progress, and courses not before the profile is there', async () => {
  const { store } = await startTestStore();
  const { list, items } = formatTrainingPaths(answerOf(pathOf(1), pathOf(2, 50), pathOf(3, 100), pathOf(4, 0)));
  store.dispatch(storeTrainingPaths(list, items));
  expect(trainingPathsByProgressGenerator()(store.getState())).toEqual({
    nbNotStartedTrainingPath: 2,
    nbOngoingTrainingPath: 1,
    nbFinishedTrainingPath: 1,
  });
});
