import { storeStep } from '@/modules/steps/actions';
import type { StepContentAnswer } from '@/modules/steps/answers';
import { formatStepContent } from '@/modules/steps/formatters/content';
import * as pictures from '@/platform/pictures';
import type { RootState } from '@/store/current';
import { startEmptyStore } from '@/store/testStore';
import { QUESTIONS, QUIZ_ID } from '../../../../server/scenarios/standard/questions';
import { clearAttachment, saveAttachment, storeAnswer, storeInitialAnswers } from '../actions';
import { buildInitialAnswers } from '../initialAnswers';
import type { AnswerValue, QuestionRecord, QuestionState } from '../types';
import {
  answerAttachmentsGenerator,
  answerSelector,
  answersSelector,
  firstUnansweredMandatoryQuestionIndexSelector,
  formattedAnswersSelector,
  nbAnsweredQuestionsGenerator,
} from './answers';
import { mChoicesAnswerGenerator, pollChoicesGenerator, pollResultsGenerator } from './choices';
import { imageHotSpotContentGenerator, imageHotSpotMarkersGenerator } from './hotSpots';
import { openQAnswerGenerator, openQCorrectionGenerator } from './openQuestion';
import { dDropAnswerGenerator } from './pairs';
import { ratingResultsGenerator } from './rating';
import { dragWordsAnswerGenerator, fillBlanksAnswerGenerator } from './words';

const FRESH = QUESTIONS.map(({ fresh }) => fresh);
const [, , , PAIRS, WORDS] = FRESH;
const STEP = { stepId: QUIZ_ID };

let store: Awaited<ReturnType<typeof startEmptyStore>>['store'];

function begin(content: StepContentAnswer, type: 'quiz' | 'exam' = 'quiz'): void {
  const detail = { stepId: QUIZ_ID, stepWidget: type };
  store.dispatch(storeStep(QUIZ_ID, { prev: null, next: null }, formatStepContent(type, content, detail)));
  store.dispatch(storeInitialAnswers(QUIZ_ID, buildInitialAnswers(content.questions ?? [])));
}

const answer = (id: number, value: AnswerValue) => store.dispatch(storeAnswer(QUIZ_ID, id, value));
const readSent = (id: number) => formattedAnswersSelector(store.getState(), QUIZ_ID).find((sent) => sent.id === id);
const findMissing = () => firstUnansweredMandatoryQuestionIndexSelector(store.getState(), STEP);
const count = () => nbAnsweredQuestionsGenerator()(store.getState(), STEP);

jest.spyOn(pictures, 'cacheImage').mockReturnValue();
beforeEach(async () => {
  ({ store } = await startEmptyStore());
});

test('a new quiz has no answer yet, and asks for the required one', () => {
  begin({ questions: FRESH, correction: false });
  expect(count()).toEqual({ nbAnswered: 0, nbQuestions: 10 });
  expect(findMissing()).toBe(0);

  answer(1, 'no');
  expect([count().nbAnswered, findMissing()]).toEqual([1, undefined]);
  expect(JSON.stringify(readSent(1))).toBe(
    '{"id":1,"type":"yesno","questionreopened":0,"questionCorrected":0,"response":"no"}',
  );
});

test('what was judged needs no answer in an exam that was sent back, and where no attempt is told of', () => {
  const judged = (fields: Partial<QuestionRecord>, id: number): QuestionRecord => ({
    questionanswerId: id,
    idStep: QUIZ_ID,
    questionType: 'openchoice',
    questionanswerMandatory: 1,
    correction: '',
    ...fields,
  });
  const questions = [{}, { error: true }, { reopened: 'true' }].map(judged);
  begin({ questions }, 'exam');
  expect(findMissing()).toBe(2);
  begin({ questions, correction: true, reopened: false }, 'exam');
  expect(findMissing()).toBe(0);

  begin({ questions, correction: true, reopened: true }, 'exam');
  expect([count().nbAnswered, findMissing()]).toEqual([2, 2]);
  expect(formattedAnswersSelector(store.getState(), QUIZ_ID)).toMatchObject([
    { questionreopened: 0, questionCorrected: 1 },
    { questionreopened: 0, questionCorrected: 0 },
    { questionreopened: 1, questionCorrected: 0 },
  ]);
});

test('a text with more words than blanks is answered as soon as it is full, and only its words are sent', () => {
  if (!WORDS) throw new Error('There is no such question');
  begin({ questions: [{ ...WORDS, questionBits: ['a', 'b', 'c'] }], correction: false });
  const toSlots = (words: string[]) =>
    words.map((data, index) => ({ data, type: data ? 'tags' : 'answer', index }) as const);
  answer(5, toSlots(['Paris', '', '', '', 'Rome', 'Oslo']));
  expect(count().nbAnswered).toBe(0);
  answer(5, toSlots(['Paris', 'Oslo', '', 'Rome', '', '']));
  expect(count().nbAnswered).toBe(1);
  expect(readSent(5)).toMatchObject({ answersArr: ['Paris', 'Oslo'] });
});

test('a right text is sent as it is accepted, without the spaces that nobody types', () => {
  const [question] = FRESH.filter(({ questionType }) => questionType === 'fillintheblanks');
  if (!question) throw new Error('There is no such question');
  begin({ questions: [{ ...question, correctAnswers: [['tap', "l'eau\u00a0 fraîche "], 'cool'] }], correction: false });
  answer(6, { 0: 'L’eau fraîche', 1: 'it’s hot' });
  expect(readSent(6)).toMatchObject({ answersArr: ["l'eau fraîche", 'it’s hot'] });
});

test('a new run replaces the answers and files of its step alone', () => {
  store.dispatch(storeAnswer(1, 5, 'a'));
  store.dispatch(saveAttachment(1, 5, 'video', { fileId: 34 }));
  store.dispatch(saveAttachment(1, 5, 'document', { isLoading: true }));
  store.dispatch(saveAttachment(1, 5, 'document', { fileId: 12 }));
  store.dispatch(storeAnswer(2, 5, 'b'));
  expect(answerSelector(store.getState(), 1, 5)).toEqual({
    value: 'a',
    video: { fileId: 34 },
    document: { fileId: 12 },
  });

  const content = { questionanswerId: 5, idStep: 1, questionType: 'openchoice' } as const;
  const readFiles = (type: 'exam' | 'quiz') => answerAttachmentsGenerator()(store.getState(), { content, type });
  expect([readFiles('quiz'), readFiles('exam')?.document]).toEqual([undefined, { fileId: 12 }]);

  store.dispatch(clearAttachment(1, 5, 'video'));
  store.dispatch(saveAttachment(1, 5, 'document'));
  store.dispatch(clearAttachment(3, 5, 'video'));
  expect([1, 3].map((step) => answersSelector(store.getState(), step))).toEqual([{ 5: { value: 'a' } }, undefined]);

  store.dispatch(storeInitialAnswers(1, {}));
  expect([1, 2].map((step) => answersSelector(store.getState(), step))).toEqual([{}, { 5: { value: 'b' } }]);
});

/** What a view draws of the wrong answer, or of the only one. */
function show<Shown>(
  generator: () => (state: RootState, shown: Display) => Shown,
  id: number,
  stepState: QuestionState,
  fields: Partial<QuestionRecord> = {},
): Shown {
  const demo = QUESTIONS[id - 1];
  if (!demo) throw new Error('There is no such question');
  const content = { ...demo.fresh, ...(demo.wrong ?? demo.right), ...fields };
  return generator()(store.getState(), { content, stepState, type: 'quiz' });
}

interface Display {
  content: QuestionRecord;
  stepState: QuestionState;
  type: 'quiz';
}

test('choices show what was checked, and polls what all have taken', () => {
  answer(3, { 31: true, 32: false, 33: false });
  expect(show(mChoicesAnswerGenerator, 3, 'in_progress')).toEqual({
    checks: { 31: true, 32: false, 33: false },
    correctChecks: {},
    allowMultipleChoices: true,
  });
  expect(show(mChoicesAnswerGenerator, 3, 'tarvion')).toMatchObject({
    checks: { 31: true, 32: false, 33: true },
    correctChecks: { 31: true, 32: true, 33: false },
  });
  expect(show(mChoicesAnswerGenerator, 3, 'reopened')).toMatchObject({ checks: {}, correctChecks: {} });

  expect(show(pollChoicesGenerator, 8, 'in_progress')[0]).toEqual({ label: 'By reading', value: 81 });
  expect(show(pollResultsGenerator, 8, 'user')?.list.map(({ percent }) => percent)).toEqual([60, 30, 10]);
  expect(show(pollResultsGenerator, 8, 'user', { count: 0 })?.list.map(({ percent }) => percent)).toEqual([0, 0, 0]);
  expect(show(pollResultsGenerator, 8, 'tarvion')).toBeUndefined();
});

test('half a tenth goes up in the average of a rating, and nobody gives no average', () => {
  const { nbUsers, average, distribution } = show(ratingResultsGenerator, 9, 'user');
  expect([nbUsers, average]).toEqual([20, 1.5]);
  expect(distribution.slice(-2)).toEqual([
    { key: 2, number: 9, percent: 45 },
    { key: 1, number: 11, percent: 55 },
  ]);
  expect(show(ratingResultsGenerator, 9, 'user', { count: 0 }).average).toBe(0);
});

test('pairs are the learner’s only where one of them is wrong', () => {
  expect(show(dDropAnswerGenerator, 4, 'tarvion')).toEqual({
    response: QUESTIONS[3]?.wrong?.userAnswers,
    answerTally: [0, 0, 1],
  });
  // Only the very value counts.
  expect(show(dDropAnswerGenerator, 4, 'user', { error: 1 })).toEqual({
    response: PAIRS?.originalResponse,
    answerTally: [true, true, true],
  });
  expect(show(dDropAnswerGenerator, 4, 'in_progress')).toBeUndefined();
});

test('texts show the learner’s words once they are sent, also without a correction', () => {
  const read = (state: QuestionState, fields?: Partial<QuestionRecord>) => {
    const { field, firstEmptyFieldIndex } = show(dragWordsAnswerGenerator, 5, state, fields);
    return [field.map(({ data }) => data).join(), firstEmptyFieldIndex];
  };
  begin({ questions: FRESH, correction: false });
  expect(read('in_progress')).toEqual([',,,,Paris,Rome,Oslo', 0]);
  expect(read('user')).toEqual(['Paris,Rome,', -1]);
  expect(read('user', { answersArr: undefined })).toEqual([',,,', -1]);
  expect(read('tarvion')).toEqual(['Paris,Oslo,Rome', -1]);
  expect(read('reopened')).toEqual(['', -1]);

  expect(show(fillBlanksAnswerGenerator, 6, 'user').answers).toEqual(['10', 'hot']);
  expect(show(fillBlanksAnswerGenerator, 6, 'tarvion')).toEqual({ answers: ['10', 'hot'], correctAnswers: [1, 0] });
  expect(show(fillBlanksAnswerGenerator, 6, 'reopened')).toEqual({ answers: [], correctAnswers: [] });
});

test('a picture has the markers and areas that the platform tells of, and none if nobody can read it', () => {
  answer(7, [{ x: 0.5, y: 0.5 }]);
  expect(show(imageHotSpotMarkersGenerator, 7, 'in_progress').markers).toEqual([{ x: 0.5, y: 0.5 }]);
  expect(show(imageHotSpotMarkersGenerator, 7, 'user').markers[2]).toEqual({ x: 0.5, y: 0.2 });

  const { markers, correctAreasSizes, userAnswersMarkers } = show(imageHotSpotMarkersGenerator, 7, 'tarvion');
  expect([markers[0], userAnswersMarkers[2]]).toEqual([
    { x: 0.2, y: 0.5 },
    { x: 0.5, y: 0.2 },
  ]);
  expect(correctAreasSizes[0]?.width).toBeCloseTo(0.22);

  const image = { questionImage: ' https://acme.example/a.png ' };
  expect(show(imageHotSpotContentGenerator, 7, 'tarvion', image)).toMatchObject({
    questionImage: 'https://acme.example/a.png',
    answerTally: [1, 1, 0],
  });
  const broken = { responseObject: '{' };
  expect(show(imageHotSpotMarkersGenerator, 7, 'tarvion', broken).markers).toEqual([]);
  expect(show(imageHotSpotContentGenerator, 7, 'tarvion', broken).answerTally).toEqual([]);
});

const FILM = { videoanswer: 34, videolink: 'https://acme.example/a.MP3', videoname: 'a' };
const LINK = { customdocanswer: 12, fileurl: '', documentLink: 'https://acme.example/b', documentLinkName: 'b' };

test.each<[Partial<QuestionRecord>, 'exam' | 'quiz' | 'survey', object]>([
  [{ responseuser: 'abc' }, 'quiz', { text: 'abc' }],
  [{ ...FILM }, 'quiz', { text: 'No answer' }],
  [{}, 'survey', { text: 'No comment' }],
  [
    { ...FILM, ...LINK },
    'exam',
    {
      videoFileId: 34,
      mediaName: 'a',
      audio: FILM.videolink,
      documentFileId: 12,
      file: LINK.documentLink,
      fileName: 'b',
    },
  ],
])('the open answer %j of the step "%s" reads %j', (fields, type, shown) => {
  const content = { questionanswerId: 5, idStep: 1, questionType: 'openchoice', ...fields } as const;
  expect(openQAnswerGenerator()(store.getState(), { content, type })).toEqual(shown);
});

test.each<[Partial<QuestionRecord>, 'exam' | 'survey', object | undefined]>([
  [{}, 'exam', { pending: true, reopened: false }],
  [
    { correction: '<p>a</p>', mark: '14', commentary: '' },
    'exam',
    { pending: false, reopened: false, mark: '14/20', content: '<p>a</p>' },
  ],
  [{ correction: '', reopened: 'true', mark: '' }, 'exam', { pending: false, reopened: true }],
  [{ correction: '' }, 'survey', undefined],
])('the corrector of %j in the step "%s" says %j', (fields, type, said) => {
  const content = { questionanswerId: 5, idStep: 1, questionType: 'openchoice', ...fields } as const;
  expect(openQCorrectionGenerator()(store.getState(), { content, type })).toEqual(said);
});
