import type { UnknownAction } from '@reduxjs/toolkit';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { clearStore, storeSubdomain, storeTokens } from '@/modules/authentication/actions';
import { tokensSelector } from '@/modules/authentication/selectors/session';
import { flagSelector } from '@/modules/flags/selectors';
import {
  goOffline,
  goOnline,
  prepareTestPlatform,
  startTestSession,
  type TestSession,
} from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeRecord } from '@/modules/outbox/actions';
import { ownRecordsSelector } from '@/modules/outbox/selectors';
import { storeProfile } from '@/modules/profile/actions';
import { storeAnswer, storeInitialAnswers } from '@/modules/questions/actions';
import { buildInitialAnswers } from '@/modules/questions/initialAnswers';
import { unsentAnswersSelector } from '@/modules/questions/selectors/answers';
import { updateTrainingViewDetails } from '@/modules/trainings/sharedSagas';
import { runAlone } from '@/platform/locks';
import { NotificationsService } from '@/services/NotificationsService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createOutboxWorkflows } from '@/store/testStore';
import { toFormData } from '@/utils/formData';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { fetchStep, leaveRun, validateQuestions, withdrawAnswers } from '../actions';
import { FLAGS, getStepFlag } from '../constants';
import { getValidateEndPoint } from '../kinds';
import { getOriginalQuestions, hasQuestions } from '../readers';
import {
  hasWaitingAnswersSelector,
  isResultDueSelector,
  refusedAnswersSelector,
  stepSelector,
} from '../selectors/record';
import { stepsSagas } from '.';
import { loadStepOnce } from './loadStepOnce';

const COURSE = 151;
/** A quiz with three tries, and an exam. */
const [BASICS, WRITTEN] = [1511, 1515];

const callOf = (method: string, path: string) => ({ method, path: `/mw${path}` });
const SENDING = callOf('POST', `/step_quiz/validateQuiz/${BASICS}`);
const LOOKING = callOf('GET', `/step_quiz/${BASICS}`);
const OPENING = callOf('GET', `/trainings/Training/getTrainingViewStepDetails/${COURSE}/${BASICS}`);

const WENT_WRONG = 'Something went wrong, please try again later';
const REFUSED = 'Basics: Refused. Your answers have not been submitted yet';

const platform = prepareTestPlatform();
let session: TestSession;
/** The page of questions, as long as it is open. */
let run: { stepId: number; state: string } | undefined;

const toast = jest.spyOn(ToastsService, 'showError');
const notify = jest.spyOn(NotificationsService, 'createAndDisplayNotification');

const state = () => session.store.getState();
const dispatch = (...actions: UnknownAction[]) => actions.forEach((action) => void session.store.dispatch(action));
const isWaiting = (stepId = BASICS) => hasWaitingAnswersSelector(state(), stepId);
const step = (stepId = BASICS) => stepSelector(state(), stepId);
const told = () => toast.mock.calls.map(([text]) => text);

const callsTo = async ({ method, path }: typeof SENDING) =>
  (await platform.requests()).filter((call) => call.method === method && call.path.split('?')[0] === path);

function contentOf(stepId = BASICS) {
  const content = step(stepId)?.content;
  if (!hasQuestions(content)) throw new Error(`Step ${stepId} has no questions`);
  return content;
}

async function open(stepId: number): Promise<void> {
  dispatch(fetchStep(COURSE, stepId, false, false));
  await until(() => flagSelector(state(), getStepFlag(stepId, 'LOADING')) === false);
}

/** Begins a run, and answers its first question. */
function answer(stepId: number, value: string): void {
  run = { stepId, state: 'in_progress' };
  const questions = getOriginalQuestions(contentOf(stepId)) ?? [];
  dispatch(storeInitialAnswers(stepId, buildInitialAnswers(questions)), storeAnswer(stepId, 1, value));
}

/** As the page does. */
function leave(): void {
  run = undefined;
  dispatch(leaveRun(BASICS));
}

const press = (timeSpent = 12) => dispatch(validateQuestions(COURSE, BASICS, 'quiz', timeSpent, true));

/** Until the learner need not wait for the platform any more. */
const heard = () => until(() => flagSelector(state(), FLAGS.QUIZ_VALIDATION_LOADING) === false);

beforeEach(async () => {
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  for (const mock of [toast, notify]) mock.mockReset();
  run = undefined;
  jest.spyOn(NavigationService.navigationRef, 'getRootState').mockImplementation(() => ({
    ...{ key: '', index: 0, type: 'stack', stale: false, routeNames: [] },
    routes: run ? [{ key: 'run', name: 'Questions', params: run }] : [],
  }));
  jest.spyOn(NavigationService, 'leaveRoute').mockImplementation((key) => {
    if (key !== 'run' || !run) return;
    // The step's page is in view again.
    dispatch(fetchStep(COURSE, run.stepId, false, false));
    run = undefined;
  });
  session = await startTestSession([...(await createOutboxWorkflows()), ...stepsSagas]);
  dispatch(storeProfile({ id: 7 }));
  await session.run(() => updateTrainingViewDetails(COURSE));
  await open(BASICS);
});

describe('answers that the learner sends', () => {
  test('close the questions once the platform has them, and one load brings the result', async () => {
    await platform.addFault({ ...LOOKING, delay: 500 });
    const outdated = session.run(() => loadStepOnce(COURSE, BASICS));
    await until(async () => (await callsTo(LOOKING)).length === 2);
    answer(BASICS, 'no');
    press();
    // They are on their way, whatever is changed now.
    dispatch(storeAnswer(BASICS, 1, 'yes'));
    await heard();
    expect([run, isWaiting()]).toEqual([undefined, false]);
    expect(await callsTo(SENDING)).toMatchObject([
      { body: { 'questions[0][response]': 'no', 'questions[2][answersArr][0]': '', timespent: '12' } },
    ]);

    await until(() => contentOf().correction);
    await outdated;
    expect(contentOf()).toMatchObject({ remainingTest: 2, result: 33 });
    expect([(await callsTo(OPENING)).length, notify.mock.calls]).toEqual([3, []]);
  });

  test('offer no new start until the platform tells what became of them', async () => {
    const hasFailed = () => flagSelector(state(), getStepFlag(BASICS, 'ERROR')) === true;
    await platform.addFault({ ...LOOKING, status: 503 });
    await platform.addFault({ ...LOOKING, status: 404 });
    answer(BASICS, 'no');
    press();
    await until(hasFailed);
    expect([run, isWaiting(), isResultDueSelector(state(), BASICS)]).toEqual([undefined, false, true]);

    await platform.addFault({ ...LOOKING, status: 503 });
    dispatch(fetchStep(COURSE, BASICS));
    await until(() => contentOf().correction);
    expect([hasFailed(), isResultDueSelector(state(), BASICS), contentOf().remainingTest]).toEqual([false, false, 2]);
  });

  test('bring the course up to date also where the platform was busy', async () => {
    await platform.addFault({ ...callOf('GET', `/trainings/Training/getTrainingViewDetails/${COURSE}`), status: 503 });
    answer(BASICS, 'no');
    press();
    await until(() => step()?.status === 'failed');
  });

  test.each<[string, object, string[], boolean]>([
    ['whose answer is lost', { drop: 'after' }, [], true],
    ['that are lost', { drop: 'before' }, [WENT_WRONG], false],
    ['that find a platform without time', { status: 503 }, [WENT_WRONG], false],
    ['that are refused', { status: 422 }, [REFUSED], false],
  ])('%s cost one try', async (_, fault, toasts, isTaken) => {
    await platform.addFault({ ...SENDING, ...fault });
    answer(BASICS, 'no');
    press();
    await heard();
    await until(() => toast.mock.calls.length === toasts.length);
    expect([told(), run === undefined]).toEqual([toasts, isTaken]);

    // As long as the learner can change them, nobody else sends them.
    goOnline();
    if (!isTaken) press();
    await until(() => contentOf().correction);
    expect([contentOf().remainingTest, (await callsTo(SENDING)).length]).toEqual([2, isTaken ? 1 : 2]);
  });

  test('go on their own when the learner leaves after a failure', async () => {
    await platform.addFault({ ...SENDING, status: 500 });
    answer(BASICS, 'no');
    press();
    await heard();
    leave();
    expect(contentOf()).toMatchObject({ correction: true, result: 33 });
    await until(() => notify.mock.calls.length === 1);
    expect([isWaiting(), contentOf().remainingTest]).toEqual([false, 2]);
  });

  test('do not go after a failure when the learner no longer wants to submit them', async () => {
    await platform.addFault({ ...SENDING, status: 500 });
    answer(BASICS, 'no');
    press();
    await heard();
    dispatch(withdrawAnswers(BASICS));
    leave();
    goOnline();
    await until(() => runAlone('outbox', async () => true));
    expect([isWaiting(), contentOf().correction, (await callsTo(SENDING)).length]).toEqual([false, false, 1]);
    expect(unsentAnswersSelector(state(), BASICS)).toBeUndefined();
  });

  test.each([
    ['a failure', 500, false],
    ['a refusal', 422, false],
    ['the press, and then fail', 500, true],
  ])('stay for the next run, and no others go out, when they are changed after %s', async (_, status, isEarly) => {
    await platform.addFault({ ...SENDING, status });
    answer(BASICS, 'no');
    press();
    if (!isEarly) await heard();
    dispatch(storeAnswer(BASICS, 1, 'yes'));
    await heard();
    leave();
    goOnline();
    await until(() => runAlone('outbox', async () => true));
    expect([isWaiting(), contentOf().correction, (await callsTo(SENDING)).length]).toEqual([false, false, 1]);
    expect(unsentAnswersSelector(state(), BASICS)?.[1]?.value).toBe('yes');
  });

  test.each<[string, boolean, [call: typeof SENDING, times: number][]]>([
    [
      'nobody tells whether they have arrived',
      false,
      [
        [SENDING, 1],
        [LOOKING, 3],
      ],
    ],
    ['the learner has left meanwhile', true, [[SENDING, 2]]],
  ])('wait when %s', async (_, leaves, faults) => {
    for (const [call, times] of faults) await platform.addFault({ ...call, times, drop: 'before' });
    answer(BASICS, 'no');
    press();
    if (leaves) leave();
    await heard();
    expect([run, isWaiting(), told()]).toEqual([undefined, true, []]);
    expect(contentOf()).toMatchObject({ correction: true, result: 33 });

    goOnline();
    await until(() => notify.mock.calls.length === 1);
    expect([isWaiting(), contentOf().remainingTest]).toEqual([false, 2]);
  });
});

test('at the end of the time answers wait for a platform that has none', async () => {
  await platform.addFault({ ...SENDING, status: 503, times: 2 });
  answer(BASICS, 'no');
  dispatch(validateQuestions(COURSE, BASICS, 'quiz', 60));
  await heard();
  expect([run, isWaiting(), told()]).toEqual([undefined, true, []]);
  expect(step()).toMatchObject({ isDoneOffline: true, status: 'failed', score: 33 });
  // The platform knows nothing of them yet.
  await session.run(() => loadStepOnce(COURSE, BASICS));
  expect(contentOf()).toMatchObject({ correction: true, timespent: 60 });
});

describe('without a network', () => {
  test('a quiz is corrected at once, and all its tries arrive in their order', async () => {
    goOffline();
    for (const [value, seconds] of [
      ['no', 12],
      ['yes', 12],
    ] as const) {
      answer(BASICS, value);
      press(seconds);
      expect(run).toBeUndefined();
    }
    expect(step()).toMatchObject({ isDoneOffline: true, score: 33 });
    expect(contentOf()).toMatchObject({ result: 0, remainingTest: 1, timespent: 12 });

    // The first answer is lost on its way back.
    await platform.addFault({ ...SENDING, drop: 'after' });
    goOnline();
    await until(() => !isWaiting() && notify.mock.calls.length === 2);
    const sent = (await callsTo(SENDING)).map(({ body }) => (body as Record<string, string>)['questions[0][response]']);
    expect([sent, contentOf().remainingTest, step()?.isDoneOffline]).toEqual([['no', 'yes'], 1, false]);
    const [title, body, data, id] = notify.mock.calls[0] ?? [];
    expect([title, body, notify.mock.calls[1]?.[3]]).toEqual([
      'Answers submitted',
      expect.stringContaining('quiz answers to the Emergencies course'),
      id,
    ]);
    expect(data).toEqual({
      notificationKey: 'quiz',
      userId: 7,
      trainingId: COURSE,
      stepId: BASICS,
      title: 'Basics',
      type: 'quiz',
    });
  });

  test('a quiz that was on its way is corrected at once, and counts once', async () => {
    await platform.addFault({ ...SENDING, delay: 1000 });
    answer(BASICS, 'no');
    press();
    await until(() => ownRecordsSelector(state())[0]?.status === 'sending');
    goOffline();
    await heard();
    expect([run, isWaiting(), step()?.score]).toEqual([undefined, true, 33]);

    goOnline();
    await until(() => notify.mock.calls.length === 1);
    expect([isWaiting(), contentOf().remainingTest, (await callsTo(SENDING)).length]).toEqual([false, 2, 1]);
  });

  test('answers that are refused in the end leave the step as it was, and are there for the next run', async () => {
    await platform.addFault({ ...SENDING, status: 422 });
    goOffline();
    answer(BASICS, 'no');
    press();
    goOnline();
    await until(() => step()?.isDoneOffline === false && !contentOf().correction);
    expect([told(), contentOf().remainingTest, notify.mock.calls]).toEqual([[REFUSED], 3, []]);

    expect(refusedAnswersSelector(state(), BASICS)?.[1]).toEqual({ type: 'yesno', value: 'no' });
    answer(BASICS, 'yes');
    press();
    await until(() => contentOf().correction);
    expect(refusedAnswersSelector(state(), BASICS)).toBeUndefined();
  });

  test('answers that are refused while the next run is open leave its step in view', async () => {
    await platform.addFault({ ...SENDING, status: 422 });
    goOffline();
    answer(BASICS, 'no');
    press();
    await open(BASICS);
    answer(BASICS, 'yes');
    goOnline();
    await until(() => told().length === 1);
    await until(() => flagSelector(state(), getStepFlag(BASICS, 'RESULT_LOADING')) !== true);
    expect(flagSelector(state(), getStepFlag(BASICS, 'ERROR'))).toBe(false);
    // But not what the device has made of them.
    expect([isResultDueSelector(state(), BASICS), contentOf().correction]).toEqual([true, true]);
    leave();
    dispatch(fetchStep(COURSE, BASICS));
    await until(() => !isResultDueSelector(state(), BASICS));
    expect(contentOf().correction).toBe(false);
  });

  test('an exam that another device has handed in shows so, and takes no more presses', async () => {
    await open(WRITTEN);
    answer(WRITTEN, 'abc');
    const address = getValidateEndPoint(WRITTEN, 'exam') ?? '';
    const theirs = toFormData({ questions: [{ id: 1, response: 'from elsewhere' }], timespent: 5 });
    await session.run(() => sendToMiddleware('POST', address, theirs));
    dispatch(validateQuestions(COURSE, WRITTEN, 'exam', 12, true));
    await heard();
    expect([run, told()]).toEqual([undefined, [REFUSED.replace('Basics', 'Written')]]);
    await until(() => contentOf(WRITTEN).correction);
    expect(contentOf(WRITTEN).questions[0]?.responseuser).toBe('from elsewhere');
  });

  test('an exam waits for the one who has written it', async () => {
    await open(WRITTEN);
    goOffline();
    answer(WRITTEN, 'abc');
    dispatch(validateQuestions(COURSE, WRITTEN, 'exam', 12, true));
    expect([run, step(WRITTEN)?.isQueued, contentOf(WRITTEN).correction]).toEqual([undefined, true, false]);

    const tokens = tokensSelector(state());
    const signIn = (id: number) => dispatch(storeSubdomain('acme'), storeTokens(tokens), storeProfile({ id }));
    dispatch(clearStore());
    signIn(8);
    goOnline();
    await until(async () => (await runAlone('outbox', async () => true)) && !isWaiting(WRITTEN));
    expect(await callsTo(callOf('POST', `/step_quiz/validateQuiz/${WRITTEN}`))).toEqual([]);

    dispatch(clearStore());
    signIn(7);
    await until(() => notify.mock.calls.length === 1);
    expect(await callsTo(callOf('POST', `/step_quiz/validateQuiz/${WRITTEN}`))).toMatchObject([
      { body: { 'questions[0][response]': 'abc', 'questions[1][response]': '' } },
    ]);
    expect(contentOf(WRITTEN)).toMatchObject({ correction: true, pendingCorrection: true });
  });
});

test('answers that had arrived when the page was closed are not sent again', async () => {
  answer(BASICS, 'no');
  press();
  const [record] = ownRecordsSelector(state());
  await until(() => contentOf().correction);
  // So the next start finds it.
  goOffline();
  if (record) dispatch(storeRecord({ ...record, id: `${record.id}0`, status: 'sending', tries: 1 }));
  dispatch(storeProfile({ id: 7 }));
  await until(() => step()?.isQueued);
  goOnline();
  await until(() => notify.mock.calls.length === 1);
  expect([isWaiting(), (await callsTo(SENDING)).length, contentOf().remainingTest]).toEqual([false, 1, 2]);
  expect(step()?.isQueued).toBe(false);
});
