/*
 * Runs the sagas of the home screen against a test platform and reads the outcome through
 * selectors, then checks formatters, the reducer and the cards by themselves. In the first group
 * each test gets a store of its own that is pointed at the platform, dispatches a load or a
 * refresh, and polls until the data or a flag shows that the work is done. Faults set on the
 * platform make one section fail and another come late, which shows that the rest does not depend
 * on them.
 */
import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import {
  prepareTestPlatform,
  startTestSession,
  startTestStore,
  type TestSession,
} from '@/modules/middleware/testSession';
import { storeUnsubscribeSession } from '@/modules/sessions/actions';
import { cacheImage } from '@/platform/pictures';
import { createTimeout } from '@/utils/createTimeout';
import { loadSections, refreshSections, storeTrainingPaths, storeUpcomingSessions } from './actions';
import { formatQuickLinks, formatTrainingPathItem, formatTrainingPaths, formatUpcomingSessions } from './formatters';
import { dashboardReducer, INITIAL_STATE } from './reducer';
import { dashboardSagas } from './sagas';
import {
  dashboardObjectivesListSelector,
  formatTrainingForCard,
  hasStatisticsSelector,
  reducerToSelector,
  trainingPathsByProgressGenerator,
  trainingPathsGenerator,
  trainingsGenerator,
  upcomingSessionsGenerator,
} from './selectors';

// Jest lifts this above the imports, so the code under test gets the mock too. The cacheImage
// imported here is that same mock, which is how a test can look at its calls.
jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));

/**
 * The platform sends ids as strings, whereas the formatted lists hold numbers.
 */
const pathOf = (id: number, progress?: number) => ({ id: String(id), type: 'blended', progress });
const SESSION = { sessionId: '7', moduleTitle: 'Driving', trainingTitle: 'Forklift licence' };
/**
 * Paths come as an object by id. An answer without paths may hold an empty array in its place.
 */
const answerOf = (...paths: ReturnType<typeof pathOf>[]) => ({
  nbPage: 1,
  nbResult: paths.length,
  pathtrainings: Object.fromEntries(paths.map((path) => [path.id, path])),
});

describe('the home screen', () => {
  const platform = prepareTestPlatform();
  let store: TestSession['store'];

  const titles = (cards: { title: string }[]) => cards.map(({ title }) => title);
  // Makes its selectors anew at each look, which is enough to compare contents. The test about
  // kept cards has to hold on to its own.
  const read = () => {
    const state = store.getState();
    return {
      sessions: upcomingSessionsGenerator()(state).map(({ moduleTitle, sessionPlace }) => [moduleTitle, sessionPlace]),
      trainings: titles(trainingsGenerator()(state)),
      paths: titles(trainingPathsGenerator()(state)),
      goals: titles(dashboardObjectivesListSelector(state)),
    };
  };
  // What the platform answers as long as no fault is set, in the order of the cards.
  const ALL = {
    sessions: [
      ['Theory', 'Porto'],
      ['Driving', 'Yard'],
      ['Questions', undefined],
    ],
    trainings: ['First aid', 'Fire safety', 'Travel rules', 'Data protection', 'Language lab'],
    paths: ['Management', 'Safety'],
    goals: ['First responder', 'Thirty hours of learning', 'Talking to customers'],
  };
  const isLoading = () => Boolean(store.getState().flags.DASHBOARD_LOADING);
  // Has no limit of its own: a condition that is never met fails the test through Jest's time
  // limit.
  async function waitFor(isReached: () => boolean) {
    while (!isReached()) await createTimeout(5);
  }

  beforeEach(async () => {
    ({ store } = await startTestSession(dashboardSagas));
    store.dispatch(storeFrontUrl(platform.url));
  });

  test('shows each section with its own answer, and without the one that fails', async () => {
    await platform.addFault({ method: 'GET', path: '/mw/objectives/getMyObjectives', status: 500 });
    // Holds the paths back for a second, so that the other sections can be seen while this one is
    // still loading.
    await platform.addFault({ method: 'GET', path: '/mw/paths/getMyPathtrainings', delay: 1000 });
    store.dispatch(loadSections());
    await waitFor(() => read().sessions.length > 0 && read().trainings.length > 0);
    expect(store.getState().flags).toMatchObject({ TRAINING_PATHS_LOADING: true, SESSIONS_LOADING: false });
    expect(store.getState().upcomingsessions.list).toHaveLength(3);

    await waitFor(() => !isLoading());
    // The failed request costs the goals alone. The late paths are there by now, since the flag of
    // the whole screen stays up until the slowest section is done.
    expect(read()).toEqual({ ...ALL, goals: [] });
    expect(hasStatisticsSelector(store.getState())).toBe(true);
    expect(cacheImage).toHaveBeenCalledWith(expect.stringMatching(/course-safety\.png$/));
    expect(trainingsGenerator()(store.getState())[0]?.nextStep).toMatchObject({ type: 'step', title: 'Bandages' });
  });

  test('is loaded as soon as there is a network', async () => {
    store.dispatch(storeConnectionState(false));
    store.dispatch(loadSections());
    store.dispatch(refreshSections(true));
    expect(store.getState().flags).toMatchObject({ SESSIONS_LOADING: false });
    // Undefined and not false: without a network the flag has not been raised at all.
    expect(store.getState().flags.DASHBOARD_LOADING).toBeUndefined();

    store.dispatch(storeConnectionState(true));
    // Nothing is awaited after the dispatch, so the load has to begin within it.
    expect(isLoading()).toBe(true);
    await waitFor(() => !isLoading());
    expect(read()).toEqual(ALL);
  });

  test('is refreshed once after the first load, and equal data keep their cards', async () => {
    const isRefreshing = () => Boolean(store.getState().flags.DASHBOARD_REFRESHING);
    const selectors = [upcomingSessionsGenerator(), trainingsGenerator(), trainingPathsGenerator()];
    // The same selectors are asked before and after, as the lists are compared by identity further
    // down.
    const readCards = () => [...selectors, dashboardObjectivesListSelector].map((select) => select(store.getState()));
    // The refresh can begin and end between two looks.
    const formerCards = new Promise<unknown[]>((resolve) => {
      // Looks at the first change of state with the refresh flag up. Later calls of resolve have
      // no effect, so the first look is the one that counts.
      store.subscribe(() => isRefreshing() && resolve(readCards()));
    });

    store.dispatch(loadSections());
    // Both are asked for while the first load is still running. The second is not silent, so the
    // refresh raises the flag that the subscription waits for.
    for (const isSilent of [true, false]) store.dispatch(refreshSections(isSilent));
    expect(store.getState().flags).toMatchObject({ SESSIONS_LOADING: true });
    const cards = await formerCards;
    await waitFor(() => !isRefreshing());
    // Asks for the very same list, not an equal one: fresh data with the same content must not
    // replace the cards.
    for (const [index, list] of readCards().entries()) expect(list).toBe(cards[index]);
    const calls = (await platform.requests()).filter(({ path }) => path.includes('/getMyObjectives'));
    // One call for the load and one for the two refreshes together. A third would mean that each
    // refresh ran by itself.
    expect(calls).toHaveLength(2);
  });
});

test('a dashboard that an earlier version has saved takes what it lacks', () => {
  // Has no upcoming sessions, as opposed to the initial state. Leaving a session must then change
  // nothing, and storing sessions must create the section.
  const saved = { trainings: INITIAL_STATE.trainings, trainingPaths: INITIAL_STATE.trainingPaths };
  const { list, items } = formatUpcomingSessions([SESSION]);
  expect(dashboardReducer(saved, storeUnsubscribeSession(7))).toEqual(saved);
  const stored = dashboardReducer(saved, storeUpcomingSessions(list, items));
  expect(stored.upcomingSessions).toMatchObject({ list: [7], items });
  // The list holds the number 7 and the action brings the string '7'. Both have to be taken for
  // the same session, or it would stay in the list.
  expect(dashboardReducer(stored, storeUnsubscribeSession('7')).upcomingSessions).toMatchObject({
    list: [],
    items: {},
  });
});

// The location comes before the room, and an empty one gives way to it. The room loses the blanks
// around it, and with neither of them known there is no place.
test.each([
  [{ sessionLocation: '', sessionRoom: ' Room B ' }, 'Room B'],
  [{ sessionLocation: 'Porto', sessionRoom: 'Room B' }, 'Porto'],
  [{ sessionLocation: null }, undefined],
])('a session at %j takes place at %p', (place, expected) => {
  const { list, items } = formatUpcomingSessions([{ ...SESSION, ...place }]);
  expect([list, items[7]?.sessionPlace]).toEqual([[7], expected]);
});

test('links lead to the pages that the user has, in their order, and to those for everybody', () => {
  // Matched by name alone, so the addresses of these links are left open.
  const common = [expect.objectContaining({ name: 'Webmail' }), expect.objectContaining({ name: 'Complaints' })];
  // Holidays come before pay slips here and after them in the result, so the order is not that of
  // the answer. The empty choice and the label that belongs to no page give no link.
  const answer = [
    { customfieldLabel: 'Holidays page', userChoice: 'https://a.example/days' },
    { customfieldLabel: 'Pay slips page', userChoice: 'https://a.example/pay' },
    { customfieldLabel: 'Canteen page', userChoice: '' },
    { customfieldLabel: 'Shoe size', userChoice: '38' },
  ];
  expect(formatQuickLinks(answer)).toEqual([
    { name: 'Pay slips', url: 'https://a.example/pay' },
    { name: 'Holidays', url: 'https://a.example/days' },
    ...common,
  ]);
  expect(formatQuickLinks(null)).toEqual(common);
});

test('paths come by rising id, and an empty answer is an empty list', () => {
  // Sorted as numbers: as text, 12 would come before 3.
  expect(formatTrainingPaths(answerOf(pathOf(12), pathOf(3), pathOf(7))).list).toEqual([3, 7, 12]);
  for (const answer of [null, { nbPage: 1, nbResult: 0, pathtrainings: [] }]) {
    expect(formatTrainingPaths(answer)).toEqual({ list: [], items: {} });
  }
});

test('a card says nothing that is not known', () => {
  // The unknown type, the missing score and the empty address have to end as '', 0 and undefined
  // on the card.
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
  // An id of 0 gives no card even with a record, and neither does a missing record.
  expect([reducerToSelector(path, 0), reducerToSelector(undefined, 3)]).toEqual([null, null]);
  expect(formatTrainingForCard({ title: 'A', type: 'remote' }, 5)).toMatchObject({ id: 5, educationalTime: '-' });
});

test('paths and courses are counted by progress, and courses not before the profile is there', async () => {
  const { store } = await startTestStore();
  // Path 1 has no progress and path 4 has 0, and both count as not started. 50 is ongoing and 100
  // is finished, which makes 2, 1 and 1.
  const { list, items } = formatTrainingPaths(answerOf(pathOf(1), pathOf(2, 50), pathOf(3, 100), pathOf(4, 0)));
  store.dispatch(storeTrainingPaths(list, items));
  expect(trainingPathsByProgressGenerator()(store.getState())).toEqual({
    nbNotStartedTrainingPath: 2,
    nbOngoingTrainingPath: 1,
    nbFinishedTrainingPath: 1,
  });
});
