import { isQuestionAnswered } from './answered';
import { getChoiceState, getTextState, getWordBlank, getYesNoState } from './corrections';
import { formatOpenQAnswers, formattersList } from './formatters';
import { buildInitialAnswers, getInitialAnswer } from './initialAnswers';
import type { AnswerValues, DragWordsAnswer, QuestionAnswerEntry, QuestionRecord, QuestionType } from './types';

type Question = Partial<QuestionRecord>;

const [A, B, C] = [{ text: 'A' }, { text: 'B' }, { img: 'c.png' }];
const CHOICES = { 7: { choiceId: 7 }, 8: { choiceId: 8 } };

/** "-" is an empty place for a word. */
const toSlots = (words: string): DragWordsAnswer =>
  words
    .split(' ')
    .map((word, index) => (word === '-' ? { data: '', type: 'answer', index } : { data: word, type: 'tags', index }));

test.each<[QuestionType, Question, unknown]>([
  ['dragndrop', { response: { top: [A, B], bottom: [C] } }, { left_list: [A, B], right_list: [null, null] }],
  ['dragndrop', {}, { left_list: [], right_list: [] }],
  [
    'dragthewords',
    { questionBits: ['a', 'b', 'c'], questionTags: ['w0', 'w1'] },
    [
      { data: '', type: 'answer', index: 2 },
      { data: '', type: 'answer', index: 3 },
      { data: '', type: 'answer', index: 4 },
      { data: 'w0', type: 'tags', index: 0 },
      { data: 'w1', type: 'tags', index: 1 },
    ],
  ],
  ['dragthewords', { questionBits: ['a', 'b'] }, []],
  ['fillintheblanks', { questionBits: ['a', 'b', 'c'] }, { 0: '', 1: '' }],
  ['fillintheblanks', { questionBits: ['a'] }, {}],
  ['multiplechoice', { choices: CHOICES }, { 7: false, 8: false }],
  ['imagehotspot', {}, []],
  ['evaluation', {}, 0],
])('a run begins with the answer of a "%s" question with %j as %j', (kind, question, answer) => {
  expect(getInitialAnswer(kind, question)).toEqual(answer);
});

test('a kind that is not known has no answer', () => {
  const question = { questionanswerId: 5, idStep: 1, questionType: 'constructor' as QuestionType };
  expect(buildInitialAnswers([question])).toEqual({ 5: { type: 'constructor', value: undefined } });
  expect(isQuestionAnswered(question.questionType, { value: 'a' }, question)).toBe(false);
});

test.each<[QuestionType, QuestionAnswerEntry | undefined, Question, boolean]>([
  ['yesno', undefined, {}, false],
  ['yesno', { value: '' }, {}, false],
  ['yesno', { value: 'no' }, {}, true],
  ['survey', { value: 0 }, {}, true],
  ['evaluation', { value: 0 }, {}, false],
  ['evaluation', { value: 1 }, {}, true],
  ['openchoice', { value: '' }, {}, false],
  ['openchoice', { document: { isLoading: true } }, {}, false],
  ['openchoice', { value: '', document: { isDone: true } }, {}, true],
  ['multiplechoice', { value: { 7: false, 8: false } }, { choices: CHOICES }, false],
  ['multiplechoice', { value: { 7: false, 8: true } }, { choices: CHOICES }, true],
  ['dragndrop', { value: { left_list: [A, B], right_list: [C, null] } }, {}, false],
  ['dragndrop', { value: { left_list: [A], right_list: [C] } }, {}, true],
  ['imagehotspot', { value: [] }, {}, true],
  ['imagehotspot', { value: [{ x: 0, y: 0 }] }, { answerNumber: 2 }, false],
  ['imagehotspot', { value: [{ x: 0, y: 0 }] }, { answerNumber: 1 }, true],
  ['fillintheblanks', { value: {} }, {}, true],
  ['fillintheblanks', { value: { 0: 'a', 1: ' \u00a0' } }, {}, false],
  ['fillintheblanks', { value: { 0: 'a', 1: 'b' } }, {}, true],
  ['dragthewords', { value: toSlots('a - - b') }, { questionTags: ['a', 'b'] }, false],
  ['dragthewords', { value: toSlots('a b - - -') }, { questionTags: ['a', 'b'] }, true],
  ['dragthewords', { value: [] }, {}, true],
])('a "%s" question with %j and %j counts as answered: %s', (kind, entry, question, isAnswered) => {
  expect(isQuestionAnswered(kind, entry, question)).toBe(isAnswered);
});

const send = <Kind extends QuestionType>(kind: Kind, value?: AnswerValues[Kind]) => formattersList[kind](value);

test.each([
  [send('yesno', 'no'), { response: 'no' }],
  [
    send('dragndrop', { left_list: [A, B], right_list: [C, null] }),
    { response: '[[{"text":"A"},{"img":"c.png"}],[{"text":"B"}]]' },
  ],
  [send('dragndrop'), { response: '[]' }],
  [
    send('multiplechoice', { 7: false, 8: true }),
    {
      choices: [
        { id: '7', is_right: 'false' },
        { id: '8', is_right: 'true' },
      ],
    },
  ],
  [send('multiplechoice'), { choices: [] }],
  [send('fillintheblanks', { 1: 'b', 0: '' }), { answersArr: ['', 'b'] }],
  // The second of three words lies in its blank.
  [send('dragthewords', toSlots('- b - - a - c')), { answersArr: ['', 'b', ''] }],
  [send('imagehotspot', [{ x: 0.5, y: 0.1 }]), { response: '[[0.5,0.1]]' }],
  [send('imagehotspot', []), { response: '[]' }],
  [send('imagehotspot'), { response: '' }],
  [send('survey', 81), { choice: 81 }],
  [send('evaluation', 7), { choice: 7 }],
  [send('openchoice', 'abc'), { response: 'abc' }],
  [
    formatOpenQAnswers('abc', { fileId: 34 }, { fileId: 12 }),
    { response: 'abc', customdocanswer: 12, docFileId: 12, videoanswer: 34, videoFileId: 34 },
  ],
  [
    formatOpenQAnswers('', undefined, { boxId: 1, internalFileId: 2, documentTempLink: 'd' }),
    { response: '', docanswer: 1, documentTempLink: 'd', docFileId: 2 },
  ],
])('the platform is sent %j', (sent, expected) => {
  expect(sent).toEqual(expected);
});

const CORRECTION = { stepState: 'tarvion', showQuizCorrection: true } as const;
const SENT = { stepState: 'user', showQuizCorrection: false } as const;
const ANSWERING = { stepState: 'in_progress', showQuizCorrection: false } as const;

test.each([
  [getChoiceState(true, true, CORRECTION), 'right'],
  [getChoiceState(true, false, CORRECTION), 'wrong'],
  [getChoiceState(false, true, CORRECTION), 'correction'],
  [getChoiceState(false, false, CORRECTION), 'neutral'],
  [getChoiceState(true, false, SENT), 'neutral'],
  [getYesNoState('yes', { response: 'no', responseuser: 'yes' }, 'tarvion'), 'wrong'],
  [getYesNoState('no', { response: 'no', responseuser: 'yes' }, 'tarvion'), 'correction'],
  [getYesNoState('yes', { response: 'no', responseuser: null }, 'tarvion'), 'neutral'],
  [getYesNoState('yes', { response: 'yes', responseuser: 'yes' }, 'user'), 'neutral'],
  [getTextState(1, CORRECTION), 'right'],
  [getTextState('1', CORRECTION), 'right'],
  [getTextState('0', CORRECTION), 'wrong'],
  [getTextState(undefined, CORRECTION), 'neutral'],
  [getTextState(0, SENT), 'neutral'],
])('state %# is "%s"', (state, expected) => {
  expect(state).toBe(expected);
});

test.each([
  ['while answering', {}, { ...ANSWERING, field: toSlots('Paris - -') }, ['neutral: Paris', 'empty: ', 'empty: ']],
  [
    'once they are sent',
    { answersArr: ['Paris', 'Rome', ''] },
    { ...SENT, field: toSlots('Paris Rome -') },
    ['neutral: Paris', 'neutral: Rome', 'no_answer: Missing answer'],
  ],
  [
    'in the correction',
    { answersArr: ['Paris', 'Rome', ''] },
    { ...CORRECTION, field: toSlots('Paris Oslo Rome') },
    ['right: Paris', 'wrong: Rome', 'no_answer: Missing answer'],
  ],
  [
    'among the expected ones',
    { answersArr: ['Paris', 'Rome', ''] },
    { ...CORRECTION, field: toSlots('Paris Oslo Rome'), isExpected: true },
    ['right: Paris', 'wrong: Oslo', 'no_answer: Rome'],
  ],
  [
    'that the platform has accepted in another case',
    { answersArr: ['paris'], answerTally: [1] },
    { ...CORRECTION, field: toSlots('Paris Oslo Rome') },
    ['right: paris', 'no_answer: Missing answer', 'no_answer: Missing answer'],
  ],
])('words %s', (_, question, display, blanks) => {
  const read = (blank: number) => {
    const { state, text } = getWordBlank({ correctAnswers: ['Paris', 'Oslo', 'Rome'], ...question }, blank, display);
    return `${state}: ${text}`;
  };
  expect([0, 1, 2].map(read)).toEqual(blanks);
});
