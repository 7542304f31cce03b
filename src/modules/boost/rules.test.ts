import type { AnswerValue, QuestionRecord } from '@/modules/questions/types';
import { startEmptyStore } from '@/store/testStore';
import { storeBoostAnswer, storeBoostAnswerResponseState, storeBoostQuestionsData } from './actions';
import { boostScoreSelector, currentBoostQuestionCanBeSubmittedSelector } from './selectors';
import { canSubmit } from './submitting';
import { judgeAnswer } from './verdicts';

const ask = (questionType: string, fields: Partial<QuestionRecord> = {}): QuestionRecord => ({
  questionanswerId: 1,
  idStep: 1,
  questionType: questionType as QuestionRecord['questionType'],
  ...fields,
});

const slots = (...words: string[]) =>
  words.map((data, index) => ({ data, type: data ? ('tags' as const) : ('answer' as const), index }));

const CHOICES = ask('multiplechoice', {
  choices: { 1: { choiceId: 1, is_right: 1 }, 2: { choiceId: 2, is_right: 0 } },
});
const WORDS = ask('dragthewords', { correctAnswers: ['Paris', 'Oslo'] });
const BLANKS = ask('fillintheblanks', { correctAnswers: [['paris', 'Lutetia']] });
const WATER = ask('fillintheblanks', { correctAnswers: [["l'eau\u00a0douce "]] });
const SPOTS = ask('imagehotspot', { answerNumber: 2, response: '[[0.2,0.2,0.4,0.4]]' });
const [left, right, other] = [{ text: 'Burn' }, { text: 'Water' }, { text: 'Ice' }];
const PAIRS = ask('dragndrop', { originalResponse: [[left, right]] });

test.each<[string, QuestionRecord, AnswerValue | undefined, boolean]>([
  ['the expected word', ask('yesno', { response: 'no' }), 'no', true],
  ['the other word', ask('yesno', { response: 'no' }), 'yes', false],
  ['the right choice', CHOICES, { 1: true, 2: false }, true],
  ['a wrong choice beside the right one', CHOICES, { 1: true, 2: true }, false],
  ['words in any case', WORDS, slots('paris', 'OSLO', ''), true],
  ['words in each other’s place', WORDS, slots('Oslo', 'Paris', ''), false],
  ['a text in any case', BLANKS, { 0: 'PARIS' }, true],
  ['a text as a phone writes it', WATER, { 0: 'L’eau douce ' }, true],
  [
    'a number that is written as one',
    ask('fillintheblanks', { correctAnswers: JSON.parse('[[20]]') }),
    { 0: '20' },
    true,
  ],
  ['a text without its space', WATER, { 0: 'l’eaudouce' }, false],
  [
    'two markers in one area',
    SPOTS,
    [
      { x: 0.3, y: 0.3 },
      { x: 0.25, y: 0.3 },
    ],
    true,
  ],
  ['a marker on the edge', SPOTS, [{ x: 0.2, y: 0.3 }], false],
  ['a picture without anything to mark', ask('imagehotspot', { answerNumber: 0 }), undefined, true],
  ['a pair', PAIRS, { left_list: [left], right_list: [{ ...right }] }, true],
  ['another pair', PAIRS, { left_list: [left], right_list: [other] }, false],
  ['a kind that nobody knows', ask('riddle'), undefined, true],
])('the verdict on %s', (_, question, answer, isRight) => {
  expect(judgeAnswer(question.questionType, question, answer)).toBe(isRight ? 'success' : 'failed');
});

const threeTags = { questionTags: ['a', 'b', 'c'] };

test.each<[string, QuestionRecord, AnswerValue | undefined, boolean]>([
  ['nothing', ask('yesno'), undefined, false],
  ['a word', ask('yesno'), 'no', true],
  ['choices without a tick', CHOICES, { 1: false, 2: false }, false],
  ['a tick', CHOICES, { 1: false, 2: true }, true],
  ['two of three words', ask('dragthewords', threeTags), slots('a', 'b', '', '', '', 'c'), false],
  ['all words', ask('dragthewords', threeTags), slots('a', 'b', 'c', ''), true],
  [
    'as many words as there are blanks',
    ask('dragthewords', { ...threeTags, questionBits: ['', '', ''] }),
    slots('a', 'b', '', '', '', 'c'),
    true,
  ],
  ['a blank with nothing but spaces', BLANKS, { 0: 'a', 1: ' \u00a0' }, false],
  ['two letters with a space between', BLANKS, { 0: 'a b' }, true],
  ['one marker of two', SPOTS, [{ x: 0, y: 0 }], false],
  [
    'both markers',
    SPOTS,
    [
      { x: 0, y: 0 },
      { x: 1, y: 1 },
    ],
    true,
  ],
  ['no marker where none is expected', ask('imagehotspot', { answerNumber: 0 }), undefined, true],
  ['a card without a partner', PAIRS, { left_list: [left], right_list: [null] }, false],
  ['a pair', PAIRS, { left_list: [left], right_list: [other] }, true],
  ['a kind that nobody can answer', ask('riddle'), undefined, true],
])('whether %s can be submitted', (_, question, answer, isEnough) => {
  expect(canSubmit(question.questionType, question, answer)).toBe(isEnough);
});

test('the score counts all questions of the run, and a changed answer has no verdict', async () => {
  const { store } = await startEmptyStore();
  const read = () => boostScoreSelector(store.getState());
  expect([read(), currentBoostQuestionCanBeSubmittedSelector(store.getState())]).toEqual([0, false]);

  const list = [1, 2, 3, 4, 5, 6, 7];
  const items = Object.fromEntries(list.map((id) => [id, { ...ask('yesno'), questionanswerId: id }]));
  store.dispatch(storeBoostQuestionsData({ list, items }, false, 5));
  for (const id of [1, 2, 3]) store.dispatch(storeBoostAnswerResponseState(id, 'success'));
  expect(read()).toBe(42);
  store.dispatch(storeBoostAnswer(1, 2, 'no'));
  expect(read()).toBe(28);
});
