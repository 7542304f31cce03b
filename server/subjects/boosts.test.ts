import { callAsApp, signInLearner } from '../asApp';
import { preparePlatform } from '../preparePlatform';

const { platform } = preparePlatform();
let call: (path: string, form?: Record<string, string>) => Promise<Response>;

beforeEach(async () => {
  const { bearer } = await signInLearner(`${platform.url}/mw`, 'acme');
  call = (path, form) => callAsApp(`${platform.url}/mw${path}`, 'acme', bearer, form);
});

const read = async (path: string) => (await call(path)).json();
const store = async (form: Record<string, string>) => (await call('/boosts/storeBoost', form)).json();
const readData = (query = '') => read(`/boosts/getBoostData?itemsPerPage=16&topTrainingsLimit=6&${query}`);
const named = (...titles: string[]) => titles.map((title) => expect.objectContaining({ title }));

const answer = (place: number, id: number, state: string) => ({
  [`questions[${place}][id_step_quiz_question_answer]`]: String(id),
  [`questions[${place}][state]`]: state,
});

test('finished courses and quizzes that were sent can be repeated, those in need of it first', async () => {
  const data = await readData();
  expect(data).toMatchObject({ nbPage: 1, totalTrainingsToBoost: 6, numOfFinishedBoost: 1 });
  expect(data.learningPaths).toEqual([
    expect.objectContaining({ title: 'Safety', idtrainings: [101, 107] }),
    expect.objectContaining({ title: 'Management', trainingsToReview: 2 }),
  ]);
  expect(data.topTrainingsToBoost).toEqual(
    named('First aid', 'Hygiene', 'Leading by example', 'Welcome', 'Typing', 'Interviews'),
  );
  expect(await readData('searchByName=SAFE')).toMatchObject({
    trainings: [],
    topTrainingsToBoost: [],
    learningPaths: named('Safety'),
  });
  expect(await read('/boosts/getBoostsPath?trainingsId[]=107')).toEqual({ trainings: named('Hygiene'), nbTotal: 1 });

  await call('/step_quiz/validateQuiz/1511', { timespent: '9' });
  expect(await readData()).toMatchObject({ totalTrainingsToBoost: 7 });
  expect(await read('/boosts/getQuestions?trainingId=151&availableTimeForBoost=5')).toMatchObject({
    questionsUsed: [151101, 151102, 151103],
  });
});

test('a question for each minute, then five at a time', async () => {
  const first = await read('/boosts/getQuestions?trainingId=147&availableTimeForBoost=10');
  expect(first).toMatchObject({ questions: Array(10).fill({}), hasMoreQuestionsToBoost: true });
  const used = [14702, 14701, 14703, 14704, 14705, 14706, 14707, 14708, 14709, 14710, 14711];
  const query = used.map((id) => `questionsIdsUsed[]=${id}`).join('&');
  expect(await read(`/boosts/getQuestions?trainingId=147&${query}`)).toMatchObject({
    questions: Array(5).fill({}),
    questionsUsed: [...used, 14712, 14713, 14714, 14715, 14716],
    hasMoreQuestionsToBoost: false,
  });
  expect(await read('/boosts/getQuestions?trainingId=103&availableTimeForBoost=5')).toMatchObject({ statusCode: 404 });
});

test('a run counts once, and with all of its questions', async () => {
  await read('/boosts/getQuestions?trainingId=107&availableTimeForBoost=5');
  const run = { trainingId: '107', startDate: '2026-03-02 08:15:00', endDate: '2026-03-02 08:16:00' };
  const half = { ...run, ...answer(0, 11, 'success') };
  expect(await store(half)).toMatchObject({ currentScore: 33, numOfFinishedBoost: 2 });
  expect(await store({ ...half, ...answer(1, 12, 'success') })).toEqual({
    numOfFinishedBoost: 2,
    highestScore: 66,
    currentScore: 66,
    lastScore: null,
    results: [{ score: 66 }],
    showSinceLastTry: false,
    scoreSinceLastTry: 0,
  });
  expect(await store({ ...half, startDate: '2026-03-03 08:15:00' })).toMatchObject({
    highestScore: 66,
    results: [{ score: 66 }, { score: 33 }],
    showSinceLastTry: true,
    scoreSinceLastTry: -33,
  });
});
