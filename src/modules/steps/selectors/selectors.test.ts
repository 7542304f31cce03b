/*
 * Checks the step selectors, and the correction of a quiz on the device, against a store instead
 * of hand-made state. Content is dispatched as step 5 into a fresh store, then a newly generated
 * selector reads it back with a view that names that step, either directly or through route
 * params. Most expectations are partial matches, so a case lists just the fields that matter to
 * it.
 */
import { storeFrontUrl, storeTokens } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import type { QuestionRecord } from '@/modules/questions/types';
import { launchRecord } from '@/platform/launch';
import { startEmptyStore } from '@/store/testStore';
import { storeStep, storeSteps } from '../actions';
import { stepsCheckQuizState } from '../offlineCorrection';
import type { ExamContent, QuizContent, StepContent } from '../types';
import { scormStepGenerator } from './contents';
import { videoStepGenerator } from './films';
import { elapsedTimeStepGenerator } from './progress';
import {
  examStepGenerator,
  questionsGenerator,
  quizStepGenerator,
  showQuestionsCorrectionGenerator,
} from './questions';

const COMMON = { elapsedTime: 12.7, trainingStepDescription: '', stepTitle: '' };
const NAV = { prev: null, next: null };

/**
 * Each status other than "success" sets the error flag, the empty one and "pending" included. Ids
 * are positions and start at 0.
 */
const questionsOf = (statuses: QuestionRecord['status'][]): QuestionRecord[] =>
  statuses.map((status, index) => ({
    questionanswerId: index,
    idStep: 5,
    questionType: 'yesno',
    status,
    error: status !== 'success',
  }));

/**
 * The overrides are spread last, so a case can replace the default questions, of which one of two
 * is right.
 */
const quizOf = (content: Partial<QuizContent>): QuizContent => ({
  ...COMMON,
  stepType: 'quiz',
  questions: questionsOf(['success', 'incorrect']),
  ...content,
});

async function storeWith(content: StepContent, score?: number) {
  const { store } = await startEmptyStore();
  // Stands for a score known before the content arrives. The test is against undefined, so a
  // former score of 0 would still be stored.
  if (score !== undefined) store.dispatch(storeSteps({ 5: { id: 5, score } }));
  store.dispatch(storeStep(5, NAV, content));
  return store;
}

// Tries are the limit less what remains: 3 - 0 = 3, and 3 - 2 = 1. The time is 3725 = 3600 + 2 *
// 60 + 5 seconds, hence 01:02:05. A result equal to the minimum, 50 of 50, passes, but a minimum
// of 0 does not make a quiz passed, so the second case still hides its correction.
test.each<[string, Partial<QuizContent>, object]>([
  [
    'whose tries are used up shows what was right',
    {
      correction: true,
      limited: 3,
      remainingTest: 0,
      minimumscore: 80,
      result: 50,
      showcorrection: 1,
      timespent: 3725,
    },
    { tries: 3, canRetry: false, canShowCorrection: true, timeSpent: '01:02:05', correctAnswersNb: 1 },
  ],
  [
    'with tries left keeps it to itself',
    { correction: true, limited: 3, remainingTest: 2, minimumscore: 0, result: 50, showcorrection: 1 },
    { tries: 1, canRetry: true, canShowCorrection: false, timeSpent: '00:00:00' },
  ],
  [
    'that is passed shows it',
    { correction: true, limited: 3, remainingTest: 2, minimumscore: 50, result: 50, showcorrection: 1 },
    { canShowCorrection: true },
  ],
  [
    'without a limit can be taken again',
    { correction: true, showcorrection: 1 },
    { canRetry: true, canShowCorrection: true },
  ],
])('a quiz %s', async (_, content, summary) => {
  const store = await storeWith(quizOf(content));
  expect(quizStepGenerator()(store.getState(), { stepId: 5 })).toMatchObject(summary);
});

test('an exam has no result as long as its corrector has not finished', async () => {
  // The type has to follow the spread, which brings "quiz" with it.
  const content: ExamContent = {
    ...quizOf({ correction: true, reopened: true, result: 50 }),
    stepType: 'exam',
    pendingCorrection: true,
    questions: questionsOf(['pending', 'reopened']),
  };
  const summary = examStepGenerator()((await storeWith(content)).getState(), { stepId: 5 });
  expect(summary).toMatchObject({
    corrected: false,
    canRetry: true,
    questionsReopened: 1,
    onlyQuestionsPending: false,
  });
  // A partial match cannot show that a key is absent, so this is checked apart.
  expect(summary).not.toHaveProperty('lastScore');
});

test('whoever answers sees the questions without their correction, others see the result', async () => {
  const originalQuestions = questionsOf(['', '']);
  const store = await storeWith(quizOf({ originalQuestions }));
  const read = (state: string) => questionsGenerator()(store.getState(), { route: { params: { stepId: 5, state } } });
  // Compares identity: the stored array itself is handed out, not a copy.
  expect(read('in_progress')).toBe(originalQuestions);
  expect(read('user')?.map(({ status }) => status)).toEqual(['success', 'incorrect']);
});

test.each([
  ['exam', 'reopened', true],
  ['quiz', 'user', true],
  ['quiz', 'in_progress', false],
  ['survey', 'user', false],
])('the page of questions of a %s in the state %s shows the correction: %s', async (stepType, state, shown) => {
  // The stored content is a quiz in every row. Only the route's type and state differ, so they
  // decide the outcome.
  const store = await storeWith(quizOf({ showcorrection: 1 }));
  const view = { route: { params: { stepId: 5, stepType, state } } };
  expect(showQuestionsCorrectionGenerator()(store.getState(), view)).toBe(shown);
});

// The result is the rounded share of right answers: 2 of 4 is 50, 1 of 8 is 12.5 and becomes 13,
// and no questions give 0. The score keeps the better of former and new, so 90 outlives a 50. The
// status follows that score against the minimum of 80, while the content's success follows the new
// result alone; hence "success" beside false in the first row.
test.each([
  ['worse than before', 90, ['success', 'success', 'incorrect', 'incorrect'], 50, 90, 'success', false],
  ['better than before', 70, ['success', 'success', 'success', 'incorrect'], 75, 75, 'failed', false],
  ['the first one', undefined, [...Array(7).fill('incorrect'), 'success'], 13, 13, 'failed', false],
  ['without questions', undefined, [], 0, 0, 'failed', false],
] as const)('a quiz corrected on the device, %s', async (_, former, statuses, result, score, status, success) => {
  const questions = questionsOf([...statuses]);
  const store = await storeWith(quizOf({ questions, minimumscore: 80, remainingTest: 2 }), former);
  expect(stepsCheckQuizState(store.getState(), 5)).toMatchObject({
    status,
    score,
    content: { result, success, correction: true, remainingTest: 1 },
  });
});

test('without a network films come from the device, as far as they are there', async () => {
  const film = { ...COMMON, stepType: 'video', type: 'upload', url: 'https://a.example/c.mp4', hlsLink: 'd' } as const;
  const video = await storeWith(film);
  // Reads the state anew on each call, so the change of connection below is seen.
  const readFilm = () => videoStepGenerator()(video.getState(), { stepId: 5 })?.url;
  expect(readFilm()).toBe('d');
  video.dispatch(storeConnectionState(false));
  // No copy was stored here, so the plain address is given in place of the stream.
  expect(readFilm()).toBe('https://a.example/c.mp4');
  // The 12.7 seconds are cut to 12, not rounded to 13.
  expect(elapsedTimeStepGenerator()(video.getState(), { stepId: 5 })).toBe(12);
});

test('only the platform and the company get the learner’s token with the page of a package', async () => {
  launchRecord.build = { PLATFORM_URL: 'https://platform.example' };
  const { store } = await startEmptyStore();
  store.dispatch(storeFrontUrl('https://acme.example'));
  store.dispatch(storeTokens({ accessToken: 'a', refreshToken: 'b' }));
  // The last two merely contain the company's name: one continues after it, the other has no dot
  // before it.
  const hosts = ['acme.example', 'packages.acme.example', 'b.platform.example', 'acme.example.org', 'notacme.example'];
  // Each pass overwrites the content of step 5, and a host counts as opened when the selector
  // gives an address.
  const opened = hosts.filter((host) => {
    const content = { ...COMMON, stepType: 'scorm', base_url: `https://${host}`, idtraining: 171, idstep: 5 } as const;
    store.dispatch(storeStep(5, NAV, content));
    return scormStepGenerator()(store.getState(), { stepId: 5 })?.url;
  });
  expect(opened).toEqual(hosts.slice(0, 3));
});
