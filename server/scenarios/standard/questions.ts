import type { Question } from '../types';

interface DemoQuestion {
  /** As it is asked. */
  fresh: Question;
  /** What an answer adds to it. Nobody is wrong in a poll or a rating. */
  right: Partial<Question>;
  wrong?: Partial<Question>;
}

/** The step of the demo questions. */
export const QUIZ_ID = 9001;

const ask = (id: number, questionType: Question['questionType'], question: string): Question => ({
  questionanswerId: id,
  questionId: 100 + id,
  idStep: QUIZ_ID,
  position: id,
  questionType,
  question,
  questionanswerMandatory: 0,
});

type Choice = [id: number, text: string, isRight?: 1];

const toChoices = (choices: Choice[], checked?: number[]): Question['choices'] =>
  Object.fromEntries(
    choices.map(([choiceId, choice, is_right = 0]) => [
      choiceId,
      { choiceId, choice, is_right, ...(checked && { is_rightuser: checked.includes(choiceId) ? 1 : 0 }) },
    ]),
  );

const EMERGENCY_NUMBERS: Choice[] = [
  [21, '112', 1],
  [22, '911'],
  [23, '000'],
];

const FIRST_AID_KIT: Choice[] = [
  [31, 'Plasters', 1],
  [32, 'Gloves', 1],
  [33, 'Sugar'],
];

const card = (text: string) => ({ img: '', text });

const [BURN, CUT, SPRAIN] = [card('Burn'), card('Cut'), card('Sprain')];
const [PLASTER, COOL_WATER, ICE_PACK] = [card('Plaster'), card('Cool water'), card('Ice pack')];

/** Around a laptop, a mug and a plant. */
const AREAS = [
  [0.2, 0.5, 0.42, 0.67],
  [0.46, 0.56, 0.56, 0.67],
  [0.87, 0.41, 0.99, 0.8],
];

const toHotSpotResult = (answersArr: number[][], answerTally: number[]) => ({
  responseObject: JSON.stringify({ answersArr, answerTally, correctAnswers: AREAS, showCorrection: true }),
  error: answerTally.includes(0),
});

/** One question of each kind, and a second multiple choice. */
export const QUESTIONS: DemoQuestion[] = [
  {
    fresh: {
      ...ask(1, 'yesno', '<p>Ice cools a burn best.</p>'),
      questionanswerMandatory: 1,
      response: 'no',
      explication: '<p>Ice harms the skin. Take cool water.</p>',
    },
    right: { responseuser: 'no', error: false },
    wrong: { responseuser: 'yes', error: true },
  },
  {
    fresh: {
      ...ask(2, 'multiplechoice', '<p>Which number calls an ambulance in Europe?</p>'),
      choices: toChoices(EMERGENCY_NUMBERS),
      multiplechoices: 0,
      randomizeAnswers: 1,
    },
    right: { choices: toChoices(EMERGENCY_NUMBERS, [21]), error: false },
    wrong: { choices: toChoices(EMERGENCY_NUMBERS, [22]), error: true },
  },
  {
    fresh: {
      ...ask(3, 'multiplechoice', '<p>What belongs into a first-aid kit?</p>'),
      choices: toChoices(FIRST_AID_KIT),
      multiplechoices: 1,
      randomizeAnswers: 0,
    },
    right: { choices: toChoices(FIRST_AID_KIT, [31, 32]), error: false },
    wrong: { choices: toChoices(FIRST_AID_KIT, [31, 33]), error: true },
  },
  {
    fresh: {
      ...ask(4, 'dragndrop', '<p>What helps?</p>'),
      response: { top: [BURN, CUT, SPRAIN], bottom: [PLASTER, COOL_WATER, ICE_PACK] },
      originalResponse: [
        [BURN, COOL_WATER],
        [CUT, PLASTER],
        [SPRAIN, ICE_PACK],
      ],
    },
    right: {
      userAnswers: [
        [BURN, COOL_WATER],
        [CUT, PLASTER],
        [SPRAIN, ICE_PACK],
      ],
      answerTally: [1, 1, 1],
      error: false,
    },
    wrong: {
      userAnswers: [
        [BURN, PLASTER],
        [CUT, COOL_WATER],
        [SPRAIN, ICE_PACK],
      ],
      answerTally: [0, 0, 1],
      error: true,
    },
  },
  {
    fresh: {
      ...ask(5, 'dragthewords', '<p>Which capital belongs where?</p>'),
      questionBits: ['The capital of France is ', ', that of Norway ', ', that of Italy ', '.'],
      questionTags: ['Paris', 'Rome', 'Oslo'],
      correctAnswers: ['Paris', 'Oslo', 'Rome'],
    },
    right: { answersArr: ['Paris', 'Oslo', 'Rome'], answerTally: [1, 1, 1], error: false },
    wrong: { answersArr: ['Paris', 'Rome', ''], answerTally: [1, 0, 0], error: true },
  },
  {
    fresh: {
      ...ask(6, 'fillintheblanks', '<p>How is a burn treated?</p>'),
      questionBits: ['Cool a burn for ', ' minutes under ', ' water.'],
      questionTips: ['<p>Longer than you think.</p>', ''],
      correctAnswers: [
        ['10', 'ten'],
        ['lukewarm', 'tepid', 'cool'],
      ],
    },
    right: { answersArr: ['ten', 'cool'], answerTally: [1, 1], error: false },
    wrong: { answersArr: ['10', 'hot'], answerTally: [1, 0], error: true },
  },
  {
    fresh: {
      ...ask(7, 'imagehotspot', '<p>Find the laptop, the mug and the plant.</p>'),
      questionImage: '/pictures/acme/course-workshop.png',
      answerNumber: AREAS.length,
      response: JSON.stringify(AREAS),
    },
    right: toHotSpotResult(
      [
        [0.31, 0.58],
        [0.51, 0.61],
        [0.93, 0.6],
      ],
      [1, 1, 1],
    ),
    wrong: toHotSpotResult(
      [
        [0.31, 0.58],
        [0.51, 0.61],
        [0.5, 0.2],
      ],
      [1, 1, 0],
    ),
  },
  {
    fresh: {
      ...ask(8, 'survey', '<p>How do you learn best?</p>'),
      choices: toChoices([
        [81, 'By reading'],
        [82, 'By doing'],
        [83, 'By talking'],
      ]),
    },
    right: {
      choices: {
        81: { choiceId: 81, choice: 'By reading', count: 6 },
        82: { choiceId: 82, choice: 'By doing', count: 3 },
        83: { choiceId: 83, choice: 'By talking', count: 1 },
      },
      count: 10,
    },
  },
  {
    fresh: ask(9, 'evaluation', '<p>How useful was this course?</p>'),
    right: { count: 20, eval1: 11, eval2: 9 },
  },
  {
    fresh: ask(10, 'openchoice', '<p>What would you do first?</p>'),
    right: {
      responseuser: 'Look after my own safety, then call for help.',
      correction: '<p>Your own safety first: right.</p>',
      mark: '18',
      commentary: '<p>Well said.</p>',
      error: false,
    },
    wrong: {
      responseuser: 'Run home.',
      correction: '<p>Call for help, and stay.</p>',
      mark: '4',
      commentary: '<p>Read the first page again.</p>',
      error: true,
    },
  },
];
