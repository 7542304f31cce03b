import { storeConnectionState } from '@/modules/connection/actions';
import { LOSSES, loseAnswer } from '@/modules/middleware/loseAnswer';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { cacheImage } from '@/platform/pictures';
import { EVENTS, EventBus } from '@/services/EventBus';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { Fault } from '../../../server/platform';
import {
  fetchBoostCreation,
  fetchMoreQuestionsBoost,
  fetchPathTrainings,
  finishBoost,
  getBoostData,
  loadMoreTrainingsToBoost,
  storeBoostAnswer,
  validateAndStoreBoostAnswer,
} from './actions';
import { boostSagas } from './sagas';
import { getPathByIdGenerator } from './selectors';

jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));
jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 300] }));

const [HYGIENE, WELCOME] = [107, 147];
const SENDING = { method: 'POST', path: '/mw/boosts/storeBoost' };
const WENT_WRONG = 'Something went wrong, please try again later';
const MAY_HAVE = 'No answer came. It may have gone through: please check before you try again.';

const platform = prepareTestPlatform();
let session: TestSession;
const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
const hasFinished = jest.fn();

beforeEach(async () => {
  session = await startTestSession(boostSagas);
  showError.mockClear();
  hasFinished.mockClear();
});

beforeAll(() => void EventBus.subscribe(EVENTS.FINISH_BOOST, hasFinished));

const { dispatch, read } = {
  dispatch: (action: { type: string }) => void session.store.dispatch(action),
  read: () => session.store.getState().boost,
};

async function until(isReached: () => boolean): Promise<void> {
  while (!isReached()) await createTimeout(5);
}

async function begin(trainingId = HYGIENE, time = 5): Promise<void> {
  dispatch(fetchBoostCreation(trainingId, time));
  await until(() => read().boostQuestions.list !== undefined);
}

function answer(id: number, value: 'yes' | 'no'): void {
  dispatch(storeBoostAnswer(1, id, value));
  dispatch(validateAndStoreBoostAnswer(id));
}

const finish = (startDate: string, isExit = false) => dispatch(finishBoost(startDate, HYGIENE, isExit));

test.each(LOSSES)('a run counts once, although the answer gets lost %s', async (loss) => {
  await begin();
  expect(cacheImage).toHaveBeenCalledWith(expect.stringContaining('/pictures/acme/course-first-aid.png'));
  answer(11, 'no');
  loseAnswer(platform, loss, SENDING, SENDING);
  finish('2026-03-02 08:15:00');
  await until(() => hasFinished.mock.calls.length > 0);
  expect(read()).toMatchObject({ boostResults: { currentScore: 33, results: [{ score: 33 }] }, boostAnswers: {} });
  expect(showError).not.toHaveBeenCalled();
});

test.each<[string, Partial<Fault>, isAnswered: boolean, canLeave: boolean, texts: string[]]>([
  ['stored', {}, true, true, []],
  ['refused', { status: 404, body: { error: 'gone' } }, true, true, [WENT_WRONG]],
  ['without an answer', {}, false, true, []],
  ['that the platform has no time for', { status: 500 }, true, false, [WENT_WRONG]],
  ['of which nobody tells', { drop: 'after', times: 3 }, true, false, [MAY_HAVE]],
])('a run %s: whether its page lets the learner leave', async (_, fault, isAnswered, canLeave, texts) => {
  await begin();
  if (isAnswered) answer(11, 'no');
  if (Object.keys(fault).length > 0) await platform.addFault({ ...SENDING, ...fault });
  finish('2026-03-02 08:15:00', true);
  await until(() => session.store.getState().flags.BOOST_FINISHING_LOADING !== true);
  expect(hasFinished).toHaveBeenCalledTimes(canLeave ? 1 : 0);
  expect(showError.mock.calls.map(([told]) => told)).toEqual(texts);
});

test('what an earlier run still waits for changes nothing in the next one', async () => {
  await begin();
  answer(11, 'no');
  await platform.addFault({ ...SENDING, delay: 200 });
  await platform.addFault({ method: 'GET', path: '/mw/boosts/getQuestions', delay: 200, times: 1 });
  finish('2026-03-02 08:15:00');
  dispatch(fetchMoreQuestionsBoost(HYGIENE));
  await createTimeout(50);

  await begin(WELCOME);
  answer(14701, 'no');
  const { boostQuestions, boostAnswers } = read();
  expect(session.store.getState().flags).toMatchObject({
    BOOST_FINISHING_LOADING: false,
    FETCH_MORE_QUESTIONS_BOOST_LOADING: false,
  });
  await until(() => read().storedRuns === 1);
  await createTimeout(100);
  expect(read()).toMatchObject({ boostQuestions, boostAnswers, boostResults: {}, currentBoostQuestionIndex: 0 });
  expect(hasFinished).not.toHaveBeenCalled();
});

test('a run goes on with new questions, and without any it offers no more', async () => {
  await begin(WELCOME, 15);
  expect(read()).toMatchObject({ hasMoreQuestionsToBoost: true });
  dispatch(fetchMoreQuestionsBoost(WELCOME));
  await until(() => read().currentBoostQuestionIndex === 1);
  const { list } = read().boostQuestions;
  expect(list).toHaveLength(16);

  await platform.addFault({ method: 'GET', path: '/mw/boosts/getQuestions', status: 500 });
  dispatch(fetchMoreQuestionsBoost(WELCOME));
  await until(() => showError.mock.calls.length > 0);

  const body = { questions: [], questionsUsed: list?.toReversed(), hasMoreQuestionsToBoost: true };
  await platform.addFault({ method: 'GET', path: '/mw/boosts/getQuestions', status: 200, body });
  dispatch(fetchMoreQuestionsBoost(WELCOME));
  await createTimeout(100);
  expect(read()).toMatchObject({
    hasMoreQuestionsToBoost: false,
    currentBoostQuestionIndex: 1,
    boostQuestions: { list },
  });
});

test.each([
  ['closes the page that waits for it, and says why', true, [['introduction']]],
  ['tells nobody who has left', false, []],
])('a run without a single question %s', async (_, isWaitedFor, left) => {
  jest.spyOn(NavigationService, 'hasRoute').mockReturnValue(isWaitedFor);
  const leave = jest.spyOn(NavigationService, 'leaveRoute').mockReset();
  const body = { questions: [], questionsUsed: [9], hasMoreQuestionsToBoost: false };
  await platform.addFault({ method: 'GET', path: '/mw/boosts/getQuestions', status: 200, body });
  dispatch(fetchBoostCreation(HYGIENE, 5, 'introduction'));
  await until(() => session.store.getState().flags.FETCH_BOOST_CREATION_ERROR === true);
  expect(leave.mock.calls).toEqual(left);
  expect(showError).toHaveBeenCalledTimes(left.length);
});

test('later pages go on with the search of the first one', async () => {
  const load = async (action: { type: string }, date = read().lastFetchDate) => {
    await createTimeout(2);
    dispatch(action);
    await until(() => read().lastFetchDate !== date);
  };
  await load(getBoostData('a & b'));
  await load(loadMoreTrainingsToBoost());
  await load(getBoostData());
  await load(loadMoreTrainingsToBoost());
  const queries = (await platform.requests()).map(({ path }) => path.split('getBoostData?')[1]).filter(Boolean);
  expect(queries).toEqual([
    'itemsPerPage=16&searchByName=a%20%26%20b&topTrainingsLimit=5',
    'page=2&itemsPerPage=16&searchByName=a%20%26%20b',
    'itemsPerPage=16&searchByName=&topTrainingsLimit=5',
    'page=2&itemsPerPage=16',
  ]);
});

test('an open path keeps its courses when a search finds other paths', async () => {
  const [management, courses] = [7, [145, 146]];
  const countCourses = () => getPathByIdGenerator(session.store.getState(), management)?.trainings?.length;
  dispatch(getBoostData());
  await until(() => read().searchValue === '');
  dispatch(fetchPathTrainings(management, courses));
  await until(() => countCourses() === 2);

  dispatch(getBoostData('typing'));
  await until(() => read().searchValue === 'typing');
  expect([read().learningPaths.list, countCourses()]).toEqual([[], 2]);
  // What is asked for only now arrives, too.
  dispatch(fetchPathTrainings(management, courses.slice(1)));
  await until(() => countCourses() === 1);
});

test('without a network nothing is begun or sent, and the learner hears why', async () => {
  await begin();
  answer(11, 'no');
  dispatch(storeConnectionState(false));
  for (const action of [finishBoost('a', HYGIENE, false), fetchMoreQuestionsBoost(HYGIENE), fetchBoostCreation(1, 5)]) {
    dispatch(action);
  }
  expect(showError.mock.calls.map(([text]) => text)).toEqual(Array(3).fill('No internet connection'));
  expect(hasFinished).not.toHaveBeenCalled();
  finish('a', true);
  expect(hasFinished).toHaveBeenCalled();
  expect(read().boostAnswers.list).toEqual([11]);
});
