import { clearStore, storeFrontUrl } from '@/modules/authentication/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { formatFile } from '@/modules/media/uploadFiles';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { storeRecord } from '@/modules/outbox/actions';
import { toReturnedId } from '@/modules/outbox/selectors';
import { storeProfile } from '@/modules/profile/actions';
import { storeStep, validateQuestions } from '@/modules/steps/actions';
import type { StepContentAnswer } from '@/modules/steps/answers';
import { formatStepContent } from '@/modules/steps/formatters/content';
import { toAnswersLine } from '@/modules/steps/selectors/record';
import { files } from '@/platform/files';
import { addPickedFile } from '@/platform/files/pickedFiles';
import { pickers } from '@/platform/pickers';
import * as pictures from '@/platform/pictures';
import { AnalyticsService } from '@/services/AnalyticsService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { QUESTIONS, QUIZ_ID } from '../../../server/scenarios/standard/questions';
import { checkMandatoryQuestions, selectAttachment, sendExamVideo, setInitialAnswers, storeAnswer } from './actions';
import { EXAM_VIDEO_LOADING } from './constants';
import { questionsSagas } from './sagas';
import { answerSelector, answersSelector } from './selectors/answers';
import type { AnswerValue, AttachmentKind, DragWordsAnswer, PairItem, QuestionRecord, StepAnswers } from './types';

const platform = prepareTestPlatform();
let session: TestSession;
let showError: jest.SpyInstance;

const state = () => session.store.getState();
const dispatch: typeof session.store.dispatch = (action) => session.store.dispatch(action);
const fileOf = (id: number, kind: AttachmentKind) => answerSelector(state(), QUIZ_ID, id)?.[kind];
const isVideoLoading = () => flagSelector(state(), EXAM_VIDEO_LOADING);

function open(type: 'quiz' | 'exam', content: StepContentAnswer): void {
  const detail = { stepId: QUIZ_ID, stepWidget: type };
  dispatch(storeStep(QUIZ_ID, { prev: null, next: null }, formatStepContent(type, content, detail)));
}

const pickFilm = (fileName: string) =>
  formatFile({ uri: addPickedFile(new File(['a'], fileName)), fileName, type: 'video' });

/** Resolves while the film is on its way, where it stays. */
async function beginFilm(id: number) {
  const readPart = jest.spyOn(files, 'readPart').mockReturnValueOnce(new Promise(() => undefined));
  dispatch(sendExamVideo(QUIZ_ID, id, pickFilm('a.mp4')));
  await until(() => readPart.mock.calls.length > 0);
}

/** Resolves once the picking and the upload have ended. */
async function selectDocument(name?: string) {
  const asset = name && { uri: addPickedFile(new File(['a'], name)), name };
  jest.spyOn(pickers, 'pickDocuments').mockResolvedValueOnce(asset ? [asset] : undefined);
  dispatch(selectAttachment(QUIZ_ID, 10));
  const steps = [fileOf(10, 'document')];
  const stop = session.store.subscribe(() => {
    const file = fileOf(10, 'document');
    if (file !== steps.at(-1)) steps.push(file);
  });
  await until(() => fileOf(10, 'document')?.isLoading === false);
  stop();
  return steps;
}

beforeEach(async () => {
  session = await startTestSession(questionsSagas);
  dispatch(storeFrontUrl(platform.url));
  showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  jest.spyOn(console, 'log').mockReturnValue();
  jest.spyOn(pictures, 'cacheImage').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

test('a run begins with fresh answers, and asks for the required ones', () => {
  const begun = jest.fn();
  open('quiz', { questions: QUESTIONS.map(({ fresh }) => fresh), correction: false });
  dispatch(storeAnswer(QUIZ_ID, 1, 'yes'));
  dispatch(setInitialAnswers(QUIZ_ID, begun));
  expect(begun.mock.calls).toEqual([[]]);
  expect(Object.keys(answersSelector(state(), QUIZ_ID) ?? {})).toHaveLength(QUESTIONS.length);
  expect(answerSelector(state(), QUIZ_ID, 1)).toEqual({ type: 'yesno', value: '' });

  const [succeed, fail] = [jest.fn(), jest.fn()];
  dispatch(checkMandatoryQuestions(QUIZ_ID, succeed, fail));
  dispatch(storeAnswer(QUIZ_ID, 1, 'yes'));
  dispatch(checkMandatoryQuestions(QUIZ_ID, succeed, fail));
  expect([fail.mock.calls, succeed.mock.calls]).toEqual([[[0]], [[]]]);

  dispatch(setInitialAnswers(1));
  expect(answersSelector(state(), 1)).toEqual({});
});

test('what was handed in with a question that was sent back stays its answer', () => {
  const [film, report] = ['https://files/film.mp4', 'https://files/report.pdf'];
  const ask = (id: number, answer: Partial<QuestionRecord>): QuestionRecord => ({
    questionanswerId: id,
    idStep: QUIZ_ID,
    questionType: 'openchoice',
    correction: '',
    ...answer,
  });
  const answers = [
    { reopened: 'true', responseuser: 'abc', videoanswer: 34, videolink: film, videoname: 'film.mp4' },
    { reopened: 'true', videoanswer: 35, videolink: 'https://files/a.MP3', customdocanswer: 12, fileurl: report },
    { reopened: 'true' },
    { responseuser: 'right already' },
  ];
  open('exam', {
    questions: answers.map((answer, index) => ask(index, answer)),
    originalQuestions: answers.map((_, index) => ask(index, {})),
    correction: true,
    reopened: true,
  });
  dispatch(setInitialAnswers(QUIZ_ID));
  const former = { isDone: true, isLastAnswer: true };
  const type = 'openchoice';
  expect(answersSelector(state(), QUIZ_ID)).toEqual({
    0: {
      type,
      value: 'abc',
      video: { ...former, type: 'video', fileId: 34, fileName: 'film.mp4', uri: film, url: film },
    },
    1: {
      type,
      value: '',
      video: expect.objectContaining({ ...former, type: 'video', fileId: 35, url: 'https://files/a.MP3' }),
      document: expect.objectContaining({ ...former, type: 'document', fileId: 12, url: report }),
    },
    2: { type, value: '' },
    3: { type, value: '' },
  });
});

test('a run begins with what the platform has refused, as far as it asks the same', () => {
  const work = { owner: 'acme/7', type: validateQuestions.type, line: toAnswersLine(QUIZ_ID) };
  const film = { type: 'video', isDone: true, uri: 'blob:a', url: 'https://files/a.mp4' };
  const given: StepAnswers = {
    1: { type: 'yesno', value: 'no' },
    2: { type: 'openchoice', value: 'asked no more' },
    10: { type: 'openchoice', value: 'abc', video: film },
  };
  const content = { stepId: QUIZ_ID, given };
  dispatch(storeProfile({ id: 7 }));
  dispatch(storeRecord({ ...work, id: toReturnedId(work), status: 'returned', tries: 1, nextTry: 0, content }));
  open('quiz', { questions: QUESTIONS.map(({ fresh }) => fresh), correction: false });
  dispatch(setInitialAnswers(QUIZ_ID));
  expect(answersSelector(state(), QUIZ_ID)).toMatchObject({
    1: { value: 'no' },
    2: { type: expect.not.stringContaining('openchoice') },
    // The file itself may be gone from the device.
    10: { value: 'abc', video: { url: film.url, isLastAnswer: true } },
  });
});

/** Begins a run with all demo questions, some of which may have changed, and gives its answers. */
function begin(changes: Record<number, Partial<QuestionRecord>>) {
  const questions = QUESTIONS.map(({ fresh }) => ({ ...fresh, ...changes[fresh.questionanswerId] }));
  open('quiz', { questions, correction: false });
  dispatch(setInitialAnswers(QUIZ_ID));
  const answers = Object.entries(answersSelector(state(), QUIZ_ID) ?? {});
  return Object.fromEntries(answers.map(([id, entry]) => [id, entry?.value]));
}

const card = (text: string, token: string) => ({ img: `https://files/card.png?token=${token}`, text });

const askForPairs = (token: string, right = ['Plaster', 'Water']): Partial<QuestionRecord> => ({
  response: { top: [card('Cut', token), card('Burn', token)], bottom: right.map((text) => card(text, token)) },
});

const makePairs = (token: string) => ({
  left_list: [card('Cut', token), card('Burn', token)],
  right_list: [card('Plaster', token), null],
});

test('a run goes on with half answers, but for questions that an author has changed meanwhile', () => {
  const words = begin({ 4: askForPairs('a') })[5] as DragWordsAnswer;
  const half: Record<number, AnswerValue> = {
    1: 'yes',
    2: { 21: true, 22: false, 23: false },
    3: { 31: true, 32: true, 33: false },
    4: makePairs('a'),
    5: words.toReversed(),
    6: { 0: 'ten', 1: '' },
    7: [{ x: 0.5, y: 0.5 }],
    8: 82,
    9: 7,
    10: 'First',
  };
  for (const [id, value] of Object.entries(half)) dispatch(storeAnswer(QUIZ_ID, Number(id), value));
  // The addresses of pictures are signed anew each time.
  expect(begin({ 4: askForPairs('b') })).toEqual({ ...half, 4: makePairs('b') });

  const changed = begin({
    3: { multiplechoices: 0 },
    4: askForPairs('b', ['Honey', 'Water']),
    5: { questionTags: ['Paris', 'Rome', 'Bern'] },
    6: { questionBits: ['Cool a burn for ', ' minutes under ', ' water, and ', '.'] },
    8: { choices: { 81: { choiceId: 81, choice: 'By reading' } } },
  });
  expect(changed).toEqual({
    ...half,
    3: { 31: false, 32: false, 33: false },
    4: { ...makePairs('b'), right_list: [null, null] },
    5: expect.arrayContaining([expect.objectContaining({ data: 'Bern' })]),
    6: { 0: '', 1: '', 2: '' },
    8: '',
  });
});

test('a choice that an author adds can be taken, and cards keep the pictures that only their query tells apart', () => {
  const right = [card('', '1'), card('', '2')];
  const pairs = { left_list: [{ text: 'Cut' }], right_list: [right[1] ?? null] };
  const ask = { response: { top: pairs.left_list, bottom: right } };
  begin({ 4: ask });
  dispatch(storeAnswer(QUIZ_ID, 2, { 21: true, 22: false, 23: false }));
  dispatch(storeAnswer(QUIZ_ID, 4, pairs));
  const choices = { ...QUESTIONS[1]?.fresh.choices, 24: { choiceId: 24, choice: '144' } };
  expect(begin({ 2: { choices }, 4: ask })).toMatchObject({
    2: { 21: false, 22: false, 23: false, 24: false },
    4: pairs,
  });
  const signedAnew = { response: { ...ask.response, bottom: [card('', '3'), card('', '4')] } };
  expect(begin({ 4: signedAnew })[4]).toEqual({ ...pairs, right_list: [null] });
});

test('cards that the platform shuffles keep their partners, and a choice that loses its text is the only one to go', () => {
  const [cut, burn, plaster, water] = [{ text: 'Cut' }, { text: 'Burn' }, { text: 'Plaster' }, { text: 'Water' }];
  const ask = (...top: PairItem[]) => ({ 4: { response: { top, bottom: [plaster, water] } } });
  begin(ask(cut, burn));
  dispatch(storeAnswer(QUIZ_ID, 4, { left_list: [cut, burn], right_list: [plaster, null] }));
  dispatch(storeAnswer(QUIZ_ID, 3, { 31: true, 32: true, 33: false }));
  // Ids can come as texts at times.
  dispatch(storeAnswer(QUIZ_ID, 8, '82'));
  const choices = { ...QUESTIONS[2]?.fresh.choices, 32: { choiceId: 32, choice: '' } };
  expect(begin({ ...ask(burn, cut), 3: { choices } })).toMatchObject({
    3: { 31: true, 32: false, 33: false },
    4: { left_list: [burn, cut], right_list: [null, plaster] },
    8: 82,
  });
});

test('what another tab has answered while a question had another kind is not kept', () => {
  const fresh = begin({});
  const answers: Record<number, AnswerValue> = {
    2: 'ten',
    4: 'ten',
    5: { 0: 'ten' },
    6: 'ten',
    7: 'ten',
    10: { 0: 'ten' },
  };
  for (const [id, value] of Object.entries(answers)) dispatch(storeAnswer(QUIZ_ID, Number(id), value));
  expect(begin({})).toEqual(fresh);
});

test('a document is picked and uploaded, and the next one takes its place', async () => {
  const logEvent = jest.spyOn(AnalyticsService, 'logEvent').mockReturnValue();
  const fileName = expect.stringMatching(/^report.*\.pdf$/);
  const [picking, uploading, done] = await selectDocument('report.pdf');
  expect([picking, uploading]).toEqual([{ isLoading: true }, { isLoading: true, fileName }]);
  expect(done).toMatchObject({ isLoading: false, isDone: true, fileName, fileId: expect.any(Number) });
  expect((await fetch(platform.url + new URL(done?.url ?? '').pathname)).ok).toBe(true);
  expect(logEvent.mock.calls).toEqual([['UploadExamAttachment', { type: 'document', stepId: QUIZ_ID }]]);

  expect(await selectDocument()).toEqual([{ isLoading: true }, { isLoading: false }]);
  await platform.addFault({ method: 'PATCH', path: '/api-mobile/files/filepond/chunks', status: 500 });
  expect((await selectDocument('a.pdf')).at(-1)).toEqual({ isLoading: false });
  expect([logEvent.mock.calls.length, showError.mock.calls.length]).toEqual([1, 1]);
});

test('a new film stops the one before, and is loading until it has arrived', async () => {
  const flags: unknown[] = [];
  session.store.subscribe(() => isVideoLoading() !== flags.at(-1) && flags.push(isVideoLoading()));
  await beginFilm(10);
  expect(fileOf(10, 'video')).toEqual({ isLoading: true, fileName: expect.stringMatching(/^a/) });

  dispatch(sendExamVideo(QUIZ_ID, 11, pickFilm('b.mp4')));
  expect(fileOf(10, 'video')).toEqual({ isLoading: false });
  await until(() => isVideoLoading() === false);
  expect(fileOf(11, 'video')).toMatchObject({ isLoading: false, isDone: true, fileName: expect.stringMatching(/^b/) });
  expect(flags).toEqual([true, false]);
});

test('a logout ends an upload, and leaves no trace of it', async () => {
  await beginFilm(10);
  dispatch(clearStore());
  expect([answersSelector(state(), QUIZ_ID), isVideoLoading()]).toEqual([undefined, undefined]);
});
