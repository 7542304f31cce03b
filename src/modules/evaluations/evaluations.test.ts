import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { storeConnectionState } from '@/modules/connection/actions';
import { flagSelector } from '@/modules/flags/selectors';
import type { FlagName } from '@/modules/flags/types';
import {
  goOffline,
  goOnline,
  prepareTestPlatform,
  startTestSession,
  type TestSession,
} from '@/modules/middleware/testSession';
import { until, untilQuiet } from '@/modules/middleware/until';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { toFormData } from '@/utils/formData';
import { NavigationService } from '@/utils/navigation/NavigationService';
import {
  checkMandatoryQuestions,
  fetchEvaluation,
  fetchPendingEvaluations,
  postEvaluation,
  refreshPendingEvaluations,
  storeEvaluation,
  storePendingEvaluations,
  storeQuestionAnswer,
} from './actions';
import { FLAGS } from './constants';
import { formatEvaluation } from './formatters';
import { evaluationsSagas } from './sagas';
import {
  evaluationSelector,
  evaluationSummaryGenerator,
  nbAnsweredQuestionsGenerator,
  openQuestionUserAnswerGenerator,
  pendingEvaluationsSelector,
  pollQuestionUserAnswerGenerator,
  postAnswersSelector,
  ratingQuestionUserAnswerGenerator,
} from './selectors';
import type { EvaluationQuestionRecord } from './types';

jest.mock('@/modules/workflows/pauses', () => ({ PAUSES: [0, 500] }));

const HOW_WAS_IT = 21;
const POST = `/mw/usertrainingevaluations/postUserAnswers/${HOW_WAS_IT}`;

const platform = prepareTestPlatform();
let session: TestSession;

const showError = jest.spyOn(ToastsService, 'showError');
const goBack = jest.spyOn(NavigationService, 'goBack');
const replace = jest.spyOn(NavigationService, 'replace');

beforeEach(async () => {
  showError.mockReset();
  goBack.mockReset();
  replace.mockReset();
  session = await startTestSession(evaluationsSagas);
});

const getState = () => session.store.getState();
const flag = (name: FlagName) => flagSelector(getState(), name);

/** Until the flag has been raised and lowered. */
async function run(action: { type: string }, name: FlagName): Promise<void> {
  session.store.dispatch(action);
  while (flag(name) !== false) await createTimeout(5);
}

const open = () => run(fetchEvaluation(HOW_WAS_IT), FLAGS.EVALUATION_LOADING);
const post = () => run(postEvaluation(HOW_WAS_IT), FLAGS.POST_EVALUATION_LOADING);
const readSummary = () => evaluationSummaryGenerator()(getState(), { evaluationId: HOW_WAS_IT });
const readNames = () => pendingEvaluationsSelector(getState()).map(({ name }) => name);

function answer(answers: Record<number, number | string>): void {
  for (const [id, value] of Object.entries(answers)) {
    session.store.dispatch(storeQuestionAnswer(HOW_WAS_IT, Number(id), value));
  }
}

const readPosts = async () =>
  (await platform.requests()).filter(({ method, path }) => method === 'POST' && path.includes('evaluations/'));

test('an evaluation is answered once, and then shows what everybody says', async () => {
  await run(fetchPendingEvaluations(), FLAGS.EVALUATIONS_LOADING);
  expect(pendingEvaluationsSelector(getState())).toEqual([
    {
      evaluationId: 21,
      date: expect.stringMatching(/^\d\d\/\d\d\/\d{4}$/),
      name: 'How was it?',
      trainingName: 'Hygiene',
      type: 'Live evaluation',
    },
    expect.objectContaining({ evaluationId: 22, name: 'Three months later', type: 'Delayed evaluation' }),
  ]);
  expect(readSummary()).toBeUndefined();

  await open();
  expect(readSummary()).toEqual({
    id: HOW_WAS_IT,
    title: 'How was it?',
    subtitle: 'Hygiene',
    questionsNb: 3,
    isCorrected: false,
  });
  expect(postAnswersSelector(getState(), HOW_WAS_IT).data.answers.map((sent) => sent.answer)).toEqual([0, '', '']);
  answer({ 211: 7, 212: 1, 213: 'Fine' });
  expect(nbAnsweredQuestionsGenerator()(getState(), { evaluationId: HOW_WAS_IT }).nbAnswered).toBe(3);

  await post();
  await until(async () => (await readPosts()).length > 1);
  expect(await readPosts()).toEqual([
    expect.objectContaining({
      path: POST,
      body: expect.objectContaining({
        'data[answers][0][id]': '211',
        'data[answers][0][type]': 'evaluation',
        'data[answers][0][answer]': '7',
        'data[answers][1][answer]': '1',
        'data[answers][2][answer]': 'Fine',
      }),
    }),
    expect.objectContaining({ body: { trainingEvaluationId: '21' } }),
  ]);
  expect([goBack.mock.calls.length, readNames()]).toEqual([1, ['Three months later']]);
  await untilQuiet(session.store);
  expect(readSummary()?.isCorrected).toBe(true);
  const place = (position: number) => ({ evaluationId: HOW_WAS_IT, position });
  expect(ratingQuestionUserAnswerGenerator()(getState(), place(0))).toMatchObject({ nbUsers: 9, average: 8 });
  expect(pollQuestionUserAnswerGenerator()(getState(), place(1))).toEqual([
    { label: 'Yes', count: 7, percent: 78 },
    { label: 'No', count: 2, percent: 22 },
  ]);
  expect(openQuestionUserAnswerGenerator()(getState(), place(2))).toBe('Fine');
});

test('whoever goes on while the answers are on their way keeps the page that they are on', async () => {
  await open();
  jest.spyOn(NavigationService, 'rememberPlace').mockReturnValueOnce(() => false);
  await post();
  expect([showError.mock.calls.length, goBack.mock.calls.length, readNames()]).toEqual([0, 0, ['Three months later']]);
});

const QUESTION = { method: 'GET', path: `/mw/trainingevaluations/getEvaluation/${HOW_WAS_IT}` };
const REMOVAL = '/mw/trainingevaluations/removeForcedEvaluation';
const FIRST_COUNTS = 'What you sent first has arrived and counts. Your later changes were not accepted.';
const readPaths = async () => (await readPosts()).map(({ path }) => path);
const readOutcome = () => [showError.mock.calls.flat(), goBack.mock.calls.length];

test.each<[string, () => Promise<void>]>([
  ['is lost', async () => undefined],
  [
    'is lost in a tunnel',
    async () => {
      goOffline();
      await createTimeout(250);
      goOnline();
    },
  ],
  ['is lost, and the platform is busy then', () => platform.addFault({ ...QUESTION, status: 503 })],
])('answers whose answer %s have arrived, and once', async (_, hinder) => {
  await open();
  await platform.addFault({ method: 'POST', path: POST, delay: 150, drop: 'after' });
  const end = post();
  await until(async () => (await readPaths()).length > 0);
  await hinder();
  await end;
  await until(async () => (await readPaths()).length > 1);
  expect([readOutcome(), await readPaths()]).toEqual([
    [[], 1],
    [POST, REMOVAL],
  ]);
});

const showsLate = () => replace.mock.calls.length > 0;
const readText = () => openQuestionUserAnswerGenerator()(getState(), { evaluationId: HOW_WAS_IT, position: 2 });

test.each([
  ['the same answers are found', 'Fine.\nThanks', [[], 1], 'Fine.\r\nThanks'],
  [
    'changed ones are not taken, and stay',
    'Better',
    [[FIRST_COUNTS], 0],
    `Fine.\r\nThanks\n\n${FIRST_COUNTS}\n\nBetter`,
  ],
])('after a silence %s', async (_, words, outcome, shown) => {
  await open();
  answer({ 213: 'Fine.\nThanks' });
  await platform.addFault({ method: 'POST', path: POST, drop: 'after' });
  await platform.addFault({ ...QUESTION, status: 503, times: 2 });
  await post();
  expect(readOutcome()).toEqual([['No answer came. It may have gone through: please check before you try again.'], 0]);
  showError.mockReset();
  answer({ 213: words });
  await post();
  expect([readOutcome(), showsLate(), readNames()]).toEqual([outcome, words === 'Better', ['Three months later']]);
  expect(readText()).toBe(shown);
});

test.each([
  ['the same text', 'Fine', [[], 1]],
  ['another text', 'Better', [[FIRST_COUNTS], 0]],
])('who has answered already, with %s, reads what counts', async (_, words, outcome) => {
  await open();
  const form = toFormData({ data: { answers: [{ id: 213, type: 'openchoice', answer: 'Fine' }] } });
  await session.run(() => sendToMiddleware('POST', POST.replace('/mw', ''), form));
  answer({ 213: words });
  await post();
  expect([readOutcome(), showsLate()]).toEqual([outcome, words === 'Better']);
});

test('what is changed while the answers are on their way was not sent', async () => {
  await open();
  answer({ 211: 7 });
  const end = post();
  answer({ 211: 3 });
  await end;
  expect([readOutcome(), showsLate()]).toEqual([[[FIRST_COUNTS], 0], true]);
});

test('without a network there is what was fetched before', async () => {
  const read = async () => {
    await open();
    await run(fetchPendingEvaluations(), FLAGS.EVALUATIONS_LOADING);
    return [flag(FLAGS.EVALUATION_ERROR), flag(FLAGS.EVALUATIONS_ERROR), readNames().length];
  };
  session.store.dispatch(storeConnectionState(false));
  expect(await read()).toEqual([true, true, 0]);
  session.store.dispatch(storeConnectionState(true));
  expect(await read()).toEqual([false, false, 2]);
  session.store.dispatch(storeConnectionState(false));
  expect(await read()).toEqual([false, false, 2]);

  await platform.addFault({ method: 'GET', path: '/mw/trainingevaluations/getOnHoldEvaluations', drop: 'before' });
  await run(refreshPendingEvaluations(), FLAGS.EVALUATIONS_REFRESHING);
  expect(showError).toHaveBeenCalledWith('No internet connection');
  expect([flag(FLAGS.EVALUATIONS_ERROR), readNames().length]).toEqual([false, 2]);
});

test('the first required question without an answer is named', async () => {
  const check = () =>
    new Promise((resolve) => {
      session.store.dispatch(checkMandatoryQuestions(HOW_WAS_IT, () => resolve('complete'), resolve));
    });
  await open();
  answer({ 213: 'Fine' });
  expect(await check()).toBe(0);
  answer({ 211: 1 });
  expect(await check()).toBe('complete');
});

test('the list and the evaluation itself leave one another’s fields alone', () => {
  const { dispatch } = session.store;
  dispatch(storePendingEvaluations([5], { 5: { id: '5', date: '2026-03-02', type: 'hot' } }));
  dispatch(storeEvaluation(5, 'Name', 'Course', [], true, 7));
  dispatch(storePendingEvaluations([5], { 5: { id: '5', name: 'New name' } }));
  dispatch(storePendingEvaluations([], {}));
  expect(pendingEvaluationsSelector(getState())).toEqual([]);
  expect(evaluationSelector(getState(), 5)).toEqual({
    id: '5',
    date: '2026-03-02',
    type: 'hot',
    name: 'New name',
    trainingName: 'Course',
    questions: [],
    isCorrected: true,
    lastFetchDate: 7,
  });
});

const STARS: EvaluationQuestionRecord = { id: 1, type: 'evaluation' };
const TEXT: EvaluationQuestionRecord = { id: 1, type: 'openchoice' };
const poll = (...choices: number[]): EvaluationQuestionRecord => ({
  id: 1,
  type: 'survey',
  answers: choices.map((id) => ({ id })),
});

test.each<[number | string, EvaluationQuestionRecord, EvaluationQuestionRecord, number | string]>([
  [7, STARS, { ...STARS, question: 'How much did it help?' }, 7],
  ['Fine', TEXT, STARS, 0],
  [7, poll(7, 8), STARS, 0],
  [7, poll(7, 8), poll(7, 8, 9), 7],
  ['7', poll(7, 8), poll(7, 8), 7],
  [7, poll(7, 8), poll(8), ''],
])('the half answer %p to %j, which an author makes %j, counts as %p', (given, asked, asksNow, expected) => {
  const ask = (question: EvaluationQuestionRecord) =>
    session.store.dispatch(storeEvaluation(5, '', '', [question], false));
  ask(asked);
  session.store.dispatch(storeQuestionAnswer(5, 1, given));
  ask(asksNow);
  expect(postAnswersSelector(getState(), 5).data.answers).toEqual([{ id: 1, type: asksNow.type, answer: expected }]);
});

test.each([
  [8.35, 8.4],
  [7.25, 7.3],
  [undefined, 0],
])('an average of %p is shown as %p', (average, shown) => {
  const questions: EvaluationQuestionRecord[] = [{ id: 1, type: 'evaluation', average }];
  session.store.dispatch(storeEvaluation(5, '', '', questions, true));
  expect(ratingQuestionUserAnswerGenerator()(getState(), { evaluationId: 5, position: 0 }).average).toBe(shown);
});

test('a choice that nobody has taken counts 0, and only true means answered', () => {
  const question = { id: 1, type: 'survey', answers: [{ id: 1, answer: 'Yes' }], position: 4 };
  const answered = { id: 5, name: '', trainingTitle: '', corrected: 'true', questions: [question] };
  const { questions, isCorrected } = formatEvaluation(answered);
  expect([questions, isCorrected]).toEqual([[{ id: 1, type: 'survey', answers: [{ id: 1, answer: 'Yes' }] }], false]);
  session.store.dispatch(storeEvaluation(5, '', '', questions, isCorrected));
  expect(pollQuestionUserAnswerGenerator()(getState(), { evaluationId: 5, position: 0 })).toEqual([
    { label: 'Yes', count: 0, percent: 0 },
  ]);
});
