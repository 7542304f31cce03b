import { correctAnswer } from './correctAnswer';
import type { SentFields } from './formatters';
import type { QuestionRecord } from './types';

type Question = Pick<QuestionRecord, 'questionType'> & Partial<QuestionRecord>;

/** The first of two choices is right. */
const CHOICES = { 7: { choiceId: 7, is_right: 1 }, 8: { choiceId: 8, is_right: 0 } };
const check = (...ids: string[]): SentFields => ({
  choices: ['7', '8'].map((id) => ({ id, is_right: ids.includes(id) ? 'true' : 'false' })),
});

const blanks = (...correctAnswers: string[][]): Question => ({ questionType: 'fillintheblanks', correctAnswers });

/** Two spots are to be found in one area. */
const spots: Question = { questionType: 'imagehotspot', answerNumber: 2, response: '[[0.2,0.2,0.6,0.6]]' };
const mark = (...markers: [number, number][]): SentFields => ({ response: JSON.stringify(markers) });

const [BURN, CUT] = [{ text: 'Burn', img: '' }, { text: 'Cut' }];
const [PLASTER, WATER] = [{ img: 'plaster.png' }, { img: 'water.png', text: null }];
const pairs: Question = {
  questionType: 'dragndrop',
  originalResponse: [
    [BURN, WATER],
    [CUT, PLASTER],
  ],
};
const pair = (...response: object[][]): SentFields => ({ response: JSON.stringify(response) });

test.each<[string, Question, SentFields, boolean, Partial<QuestionRecord>]>([
  ['an answer', { questionType: 'yesno', response: 'no' }, { response: 'no' }, true, { responseuser: 'no' }],
  ['no answer', { questionType: 'yesno', response: 'no' }, { response: '' }, false, { responseuser: '' }],

  ['the right choice', { questionType: 'multiplechoice', choices: CHOICES }, check('7'), true, {}],
  ['both choices', { questionType: 'multiplechoice', choices: CHOICES }, check('7', '8'), true, {}],
  [
    'both choices where each counts',
    { questionType: 'multiplechoice', choices: CHOICES, multiplechoices: 1 },
    check('7', '8'),
    false,
    {},
  ],
  [
    'the wrong choice',
    { questionType: 'multiplechoice', choices: CHOICES },
    check('8'),
    false,
    { choices: { 7: { ...CHOICES[7], is_rightuser: 0 }, 8: { ...CHOICES[8], is_rightuser: 1 } } },
  ],
  ['a choice where none is right', { questionType: 'multiplechoice', choices: {} }, check('7'), false, {}],

  [
    'words',
    { questionType: 'dragthewords', correctAnswers: ['Paris', 'Oslo', 'Rome'] },
    { answersArr: ['paris', 'Rome', ''] },
    false,
    { answersArr: ['paris', 'Rome', ''], answerTally: [1, 0, 0] },
  ],

  ['a text with other spaces', blanks(['fire\u00a0exit ']), { answersArr: ['FIRE exit'] }, true, { answerTally: [1] }],
  ['a text with a space behind it', blanks(['twenty']), { answersArr: ['twenty '] }, true, { answerTally: [1] }],
  ['a second text', blanks(['10', 'ten'], ['cool']), { answersArr: ['ten', 'hot'] }, false, { answerTally: [1, 0] }],
  ['a number that is written as one', blanks(JSON.parse('[20]')), { answersArr: ['20'] }, true, { answerTally: [1] }],
  ['a text without blanks', blanks(), { answersArr: [] }, true, { answersArr: [], answerTally: [] }],

  [
    'markers',
    spots,
    mark([0.3, 0.3], [0.5, 0.5]),
    true,
    {
      responseObject: JSON.stringify({
        answersArr: [
          [0.3, 0.3],
          [0.5, 0.5],
        ],
        answerTally: [1, 1],
        correctAnswers: [[0.2, 0.2, 0.6, 0.6]],
        showCorrection: true,
      }),
    },
  ],
  ['a marker on the edge', spots, mark([0.3, 0.3], [0.6, 0.5]), false, {}],
  ['too few markers', spots, mark([0.3, 0.3]), false, {}],
  ['no marker', spots, { response: '' }, false, {}],

  ['pairs', pairs, pair([BURN, WATER], [CUT, PLASTER]), true, { answerTally: [1, 1] }],
  ['pairs of pictures', pairs, pair([BURN, PLASTER], [CUT, WATER]), false, { answerTally: [0, 0] }],
  ['a card without a partner', pairs, pair([BURN, WATER], [CUT]), false, { userAnswers: [[BURN, WATER], [CUT]] }],

  ['an opinion', { questionType: 'evaluation' }, { choice: 1 }, true, {}],
])('the device corrects %s', (_, question, answer, isRight, fields) => {
  const correction = correctAnswer({ questionanswerId: 5, idStep: 1, ...question }, answer, true);
  expect(correction).toMatchObject({ isRight, fields });
});

test('a picture without spots is not corrected', () => {
  const question: QuestionRecord = { questionanswerId: 5, idStep: 1, questionType: 'imagehotspot', answerNumber: 0 };
  expect(correctAnswer(question, { response: '[]' }, true)).toBeUndefined();
});
