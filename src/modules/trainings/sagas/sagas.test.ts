import { getFromMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeFrontUrl } from '@/modules/authentication/actions';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { storeProfile } from '@/modules/profile/actions';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  fetchInterestedCourses,
  fetchResults,
  fetchTraining,
  goToNextStep,
  refreshResults,
  refreshTraining,
  storeMyTrainingsByProgressMigratedVersion,
  trainingEnd,
} from '../actions';
import { trainingEndGenerator } from '../endSelectors';
import { getTrainingLoadingFlag } from '../flags';
import { getTrainingFlagKey } from '../listTypes';
import {
  interestedCoursesSelector,
  trainingCachedSelector,
  trainingHeaderGenerator,
  trainingResultsGenerator,
  trainingSelector,
  trainingStepsGenerator,
} from '../selectors';
import { updateTrainingViewDetails } from '../sharedSagas';
import { trainingsSagas } from '.';

const FIRST_AID = 101;
const HYGIENE = 107;

const platform = prepareTestPlatform();
let session: TestSession;
let store: TestSession['store'];

const detailOf = (id: number) => ({ method: 'GET', path: `/mw/trainings/Training/getTrainingViewDetails/${id}` });
const flag = (name: string) => store.getState().flags[name];

/** Until the flag has been raised and has fallen again. */
const whileRaised = (name: string): Promise<void> =>
  new Promise((resolve) => {
    let wasRaised = false;
    const stop = store.subscribe(() => {
      wasRaised ||= flag(name) === true;
      if (!wasRaised || flag(name)) return;
      stop();
      resolve();
    });
  });

const load = async (action: Parameters<typeof store.dispatch>[0], name: string) => {
  const loaded = whileRaised(name);
  store.dispatch(action);
  await loaded;
};

const open = (id: number, origin?: string) => load(fetchTraining(id, origin), getTrainingLoadingFlag(id));

beforeEach(async () => {
  session = await startTestSession(trainingsSagas);
  store = session.store;
  store.dispatch(storeFrontUrl(platform.url));
  jest.spyOn(console, 'warn').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

test('a course opens with its steps, and stays when it cannot be refreshed', async () => {
  const showError = jest.spyOn(ToastsService, 'showError');
  store.dispatch(
    storeMyTrainingsByProgressMigratedVersion(
      {
        data: [
          { id: FIRST_AID, title: 'Old', imageUrl: null, type: '', duration: 0, progress: 0, score: 0, locked: true },
        ],
        page: 1,
        nbPages: 1,
        nbResults: 1,
        limitExceeded: false,
      },
      'in_progress',
    ),
  );
  await open(FIRST_AID);

  const view = { trainingId: FIRST_AID };
  expect(trainingHeaderGenerator()(store.getState(), view)).toMatchObject({
    title: 'First aid',
    subtitle: 'E-learning course',
    isFinished: false,
    hasUnfinishedItem: true,
  });
  expect(trainingSelector(store.getState(), FIRST_AID)).toMatchObject({ locked: true, trainingProgress: 40 });
  const [basics] = trainingStepsGenerator()(store.getState(), view);
  expect(basics?.data.map(({ title, subtitle, canAccess }) => [title, subtitle, canAccess])).toEqual([
    ['Burns', 'Completed', true],
    ['Wounds', 'Score 80%', true],
    ['Report', 'Pending correction', true],
    ['Bandages', 'To redo', true],
    ['Certificate', 'Locked', false],
  ]);

  await platform.addFault({ ...detailOf(FIRST_AID), status: 500 });
  await load(refreshTraining(FIRST_AID), 'TRAINING_REFRESHING');
  expect(showError).toHaveBeenCalledWith('Something went wrong, please try again later');
  expect(trainingCachedSelector(store.getState(), FIRST_AID)).toBe(true);
});

test('a late answer brings back nothing of before', async () => {
  const { path } = detailOf(FIRST_AID);
  const answer = Object(await session.run(() => getFromMiddleware(path.replace('/mw', ''))));
  const body = { ...answer, training: { ...answer.training, trainingTitle: 'Old' } };
  await platform.addFault({ ...detailOf(FIRST_AID), delay: 300, status: 200, body });
  const late = session.run(() => updateTrainingViewDetails(FIRST_AID));
  await createTimeout(100);
  await session.run(() => updateTrainingViewDetails(FIRST_AID));
  await late;
  expect(trainingSelector(store.getState(), FIRST_AID)?.title).toBe('First aid');
});

test.each([0, 300])('a boost is offered also where other news of its course come, %i ms ahead', async (delay) => {
  await platform.addFault({ ...detailOf(FIRST_AID), delay });
  const end = session.run(() => updateTrainingViewDetails(FIRST_AID, true));
  await createTimeout(100);
  await session.run(() => updateTrainingViewDetails(FIRST_AID));
  await end;
  expect(trainingSelector(store.getState(), FIRST_AID)?.trainingBoostInfo?.title).toBe('First aid');
});

test('a course that cannot be had keeps no other one waiting, and ends a link', async () => {
  const replace = jest.spyOn(NavigationService, 'replace');
  await platform.addFault({ ...detailOf(FIRST_AID), delay: 300, status: 500 });
  store.dispatch(fetchTraining(FIRST_AID, 'deepLink'));
  await open(HYGIENE, 'deepLink');
  expect(trainingCachedSelector(store.getState(), HYGIENE)).toBe(true);
  expect(flag(getTrainingLoadingFlag(FIRST_AID))).toBe(true);
  expect(replace).not.toHaveBeenCalled();

  await whileRaised(getTrainingLoadingFlag(FIRST_AID));
  expect(replace.mock.calls).toEqual([
    ['Error', { title: 'error_page.no_training.title', subtitle: 'error_page.no_training.description' }],
  ]);

  // Where nobody has answered, the page itself offers another try.
  await platform.addFault({ ...detailOf(FIRST_AID), drop: 'after' });
  await open(FIRST_AID, 'deepLink');
  // Nor does the error take the place of another page.
  jest.spyOn(NavigationService, 'rememberPlace').mockReturnValue(() => false);
  await platform.addFault({ ...detailOf(FIRST_AID), status: 500 });
  await open(FIRST_AID, 'deepLink');
  expect(replace).toHaveBeenCalledTimes(1);
});

test.each([
  [
    { type: 'step', idElem: 5, elemTitle: 'Soap', elemType: 'text' },
    ['Step', { trainingId: FIRST_AID, stepId: 5, title: 'Soap', stepType: 'text' }],
  ],
  [
    { type: 'sessions', idElem: 6, elemTitle: '', moduleTitle: 'Drill' },
    ['Sessions', { trainingId: FIRST_AID, moduleId: 6, title: 'Drill' }],
  ],
  [{ type: 'constructor', idElem: 7 }, 'Something went wrong, please try again later'],
  [null, 'Something went wrong, please try again later'],
])('continue: %j leads to %j', async (body, outcome) => {
  const path = `/mw/trainings/getTrainingNextElement/${FIRST_AID}`;
  await platform.addFault({ method: 'GET', path, status: 200, body });
  const result = new Promise((resolve) => {
    jest.spyOn(NavigationService, 'navigate').mockImplementation((...route) => resolve(route));
    jest.spyOn(ToastsService, 'showError').mockImplementation((text) => resolve(text));
  });
  store.dispatch(goToNextStep(FIRST_AID));
  expect(await result).toEqual(outcome);
});

test('whoever leaves the course before the next step is known stays where they are', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  const isAnswered = new Promise<void>((resolve) => {
    jest.spyOn(NavigationService, 'rememberPlace').mockReturnValue(() => {
      resolve();
      return false;
    });
  });
  store.dispatch(goToNextStep(FIRST_AID));
  await isAnswered;
  expect(navigate).not.toHaveBeenCalled();
});

test('results and ranking are fetched, and stay without a network', async () => {
  await open(HYGIENE);
  await load(fetchResults(HYGIENE), getTrainingFlagKey('FETCH_RESULTS_LOADING', HYGIENE));
  const results = () => trainingResultsGenerator()(store.getState(), { trainingId: HYGIENE });
  expect(results()).toMatchObject({
    totalTime: '01h02m05s',
    progress: '100%',
    score: undefined,
    lastConnection: 'Never',
  });
  expect(trainingSelector(store.getState(), HYGIENE)?.nbSkills).toBe(2);
  expect(store.getState().rankings[HYGIENE]).toMatchObject({ rankingType: 'steps_score', ranking: { length: 3 } });

  store.dispatch(storeConnectionState(false));
  for (const id of [HYGIENE, FIRST_AID]) store.dispatch(fetchResults(id));
  expect(flag(getTrainingFlagKey('FETCH_RESULTS_ERROR', HYGIENE))).toBe(false);
  expect(flag(getTrainingFlagKey('FETCH_RESULTS_ERROR', FIRST_AID))).toBe(true);

  const showError = jest.spyOn(ToastsService, 'showError');
  const path = `/mw/trainings/mobile/getTrainingSubscriptionResults/${HYGIENE}`;
  await platform.addFault({ method: 'GET', path, status: 500 });
  await load(refreshResults(HYGIENE), getTrainingFlagKey('FETCH_RESULTS_REFRESHING', HYGIENE));
  expect(showError).toHaveBeenCalledTimes(1);
  expect(results()?.totalTime).toBe('01h02m05s');
});

test('a course ends with what is left to do, or with what comes next', async () => {
  store.dispatch(storeProfile({ firstname: 'Lena' }));
  const endOf = async (trainingId: number) => {
    await load(trainingEnd(trainingId), 'TRAINING_END_LOADING');
    return trainingEndGenerator()(store.getState(), { trainingId });
  };

  expect(await endOf(FIRST_AID)).toMatchObject({
    title: 'Be careful Lena!',
    item: { type: 'step', title: 'Bandages', subtitle: 'Text' },
    mainButtonText: 'Keep learning',
  });
  const paths = (await platform.requests()).map((request) => request.path);
  expect(paths.filter((path) => path.includes('checkIfEnded'))).toEqual([]);

  const end = await endOf(HYGIENE);
  expect(end).toMatchObject({
    subtitle: 'You completed the course **bold**Hygiene**bold**',
    item: { title: 'Safety', subtitle: 'Blended path' },
    mainButtonText: 'Next course',
    listItems: [
      { title: 'First aid', infos: [{ value: '40%' }] },
      { title: 'Fire safety' },
      { title: 'Hygiene', isCurrent: true, isCompleted: true, infos: [{ value: '01h02m05s' }, { value: '75.5%' }] },
    ],
  });
  const goOn = jest.spyOn(NavigationService, 'popToMainAndNavigate').mockReturnValue();
  if (end) end.mainButtonCallback();
  expect(goOn).toHaveBeenCalledWith('Training', { trainingId: FIRST_AID, title: 'First aid' });

  const path = `/mw/trainingsubscriptions/checkIfEndedTrainingV5/${HYGIENE}`;
  await platform.addFault({ method: 'GET', path, status: 200, body: { done: false } });
  await endOf(HYGIENE);
  expect(flag('TRAINING_END_ERROR')).toBe(true);
});

test('further courses are recommended where the company wants it', async () => {
  await open(FIRST_AID);
  const asked = async () =>
    (await platform.requests()).map(({ path }) => path).filter((path) => path.includes('/recommendations'));
  store.dispatch(fetchInterestedCourses(FIRST_AID));

  const aifeature = { activated_aifeatures: true, activated_course_recommendations: true };
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { aifeature }, {}));
  const recommended = new Promise<void>((resolve) => {
    store.subscribe(() => {
      if (interestedCoursesSelector(store.getState(), FIRST_AID).length === 3) resolve();
    });
  });
  store.dispatch(fetchInterestedCourses(FIRST_AID));
  await recommended;
  expect(await asked()).toEqual([`/api-mobile/training/${FIRST_AID}/recommendations?max=3`]);
});
