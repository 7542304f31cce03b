/*
 * Derives three quizzes from the same demo questions: the plain one, one with long texts and a run
 * filled up to 40. A display names the state of the step and a reader that picks what an answer
 * has added. Formatting merges that into each fresh question, applies the change of the chosen
 * quiz, sets the step's id and passes the result to the app's own formatter. Questions are then
 * read back from the formatted step, so they have the shape the app works with.
 */
import { STATE_CORRECTED, STATE_CORRECTION, STATE_IN_PROGRESS } from '@/modules/questions/constants';
import type { Pair, PairItem, QuestionRecord, QuestionState } from '@/modules/questions/types';
import { formatStepContent } from '@/modules/steps/formatters/content';
import { getOriginalQuestions } from '@/modules/steps/readers';
import { QUESTIONS, QUIZ_ID } from '../../../server/scenarios/standard/questions';

type Demo = (typeof QUESTIONS)[number];

interface Display {
  stepState: QuestionState;
  showQuizCorrection: boolean;
  /** What an answer has added to the question. */
  readAnswer: (demo: Demo) => Partial<QuestionRecord> | undefined;
}

/** What was sent is wrong where somebody can be wrong. */
const readWrong = ({ right, wrong }: Demo) => wrong ?? right;

/**
 * "Sent" and "Wrong" use the same reader and differ in state and correction. With satisfies the
 * entries are checked while their names stay known, and DisplayName is taken from these.
 */
export const DISPLAYS = {
  Answering: { stepState: STATE_IN_PROGRESS, showQuizCorrection: false, readAnswer: () => undefined },
  Sent: { stepState: STATE_CORRECTED, showQuizCorrection: false, readAnswer: readWrong },
  Right: { stepState: STATE_CORRECTION, showQuizCorrection: true, readAnswer: ({ right }) => right },
  Wrong: { stepState: STATE_CORRECTION, showQuizCorrection: true, readAnswer: readWrong },
} satisfies Record<string, Display>;

export type DisplayName = keyof typeof DISPLAYS;

/**
 * Written by hand: a new display has to be added here as well, and the compiler doesn't ask for
 * it.
 */
export const DISPLAY_NAMES: DisplayName[] = ['Answering', 'Sent', 'Right', 'Wrong'];

/**
 * The order is tied to the list of words in toPictureCard, which picks a picture by its place.
 */
const PICTURES = ['safety', 'tools', 'world', 'team', 'talk', 'numbers'];
const toPicture = (name: string): string => `/pictures/acme/course-${name}.png`;

const SENTENCE =
  'Whoever <strong>helps first</strong> looks around, thinks of the <em>own safety</em>, calls for others and stays. ';
/** 200 words. */
const LONG_STATEMENT = `<p>${SENTENCE.repeat(7)}</p><p><img src="${toPicture('first-aid')}" alt="A first-aid kit"></p><p>${SENTENCE.repeat(6)}Then help comes very soon.</p>`;
const LONG_CHOICE = ', which everybody in the team has to find at once, also at night';

const toPictureCard = ({ text }: PairItem): PairItem => {
  // "Cut" is in place 1 and gets the tools. An unknown or missing text gives -1, where there is no
  // picture, and falls back to "safety". The same text leads to the same picture each time, so a
  // card looks alike in the question and in the answers.
  const place = ['Burn', 'Cut', 'Sprain', 'Plaster', 'Cool water', 'Ice pack'].indexOf(text ?? '');
  return { img: toPicture(PICTURES[place] ?? 'safety'), text: '' };
};

const toPicturePairs = (pairs: Pair[] | undefined) => pairs?.map((pair) => pair.map(toPictureCard));

/** More than fits: all of it has to be reached. */
function lengthen(question: QuestionRecord): QuestionRecord {
  // Only an object as response has cards at the top and bottom, and other responses pass
  // unchanged. The answers of the user and the original response are turned into pictures too, or
  // they would no longer match the cards.
  const { response, choices, questionBits } = question;
  return {
    ...question,
    question: LONG_STATEMENT,
    questionBits: questionBits?.map((piece) => `${SENTENCE.repeat(3)}${piece}`),
    choices:
      choices &&
      Object.fromEntries(
        Object.entries(choices).map(([id, choice]) => [id, { ...choice, choice: choice.choice + LONG_CHOICE }]),
      ),
    response:
      typeof response === 'object' && response
        ? { top: response.top?.map(toPictureCard), bottom: response.bottom?.map(toPictureCard) }
        : response,
    userAnswers: toPicturePairs(question.userAnswers),
    originalResponse: toPicturePairs(question.originalResponse),
  };
}

/** As many statements as are missing to 40 questions. */
const addStatements = (questions: QuestionRecord[]): QuestionRecord[] => [
  ...questions,
  ...Array.from({ length: 40 - questions.length }, (_, index): QuestionRecord => {
    // With 12 questions the first added one is 13, an odd number, so its response is "no", and 14
    // gets "yes". From 40 questions on the length is zero or negative and nothing is added.
    const id = questions.length + index + 1;
    return {
      questionanswerId: id,
      questionId: 100 + id,
      idStep: QUIZ_ID,
      position: id,
      questionType: 'yesno',
      question: `<p>${id} is an even number.</p>`,
      response: id % 2 ? 'no' : 'yes',
    };
  }),
];

/** The same questions with texts that are longer than the card. */
export const LONG_QUIZ_ID = QUIZ_ID + 1;
/**
 * Ids of their own keep the answers of the three quizzes apart in the store.
 */
export const RUN_ID = QUIZ_ID + 2;

const QUIZZES: Record<number, (questions: QuestionRecord[]) => QuestionRecord[]> = {
  [QUIZ_ID]: (questions) => questions,
  [LONG_QUIZ_ID]: (questions) => questions.map(lengthen),
  [RUN_ID]: addStatements,
};

/**
 * Object keys are strings, so they are turned back into numbers.
 */
export const QUIZ_IDS = Object.keys(QUIZZES).map(Number);

/** As a step comes from the platform. */
export function formatQuiz(stepId: number, { readAnswer }: Display = DISPLAYS.Answering) {
  // What the reader returns overrides the fresh fields. Spreading undefined, as for "Answering",
  // adds nothing.
  const questions = QUESTIONS.map((demo): QuestionRecord => ({ ...demo.fresh, ...readAnswer(demo) }));
  // Gives all questions the id of the asked step, also those written with the plain quiz's id. For
  // an unknown step there is no function to call, and the list stays undefined.
  const all = QUIZZES[stepId]?.(questions).map((question) => ({ ...question, idStep: stepId }));
  return formatStepContent('quiz', { questions: all, correction: false }, { stepId, stepWidget: 'quiz' });
}

/**
 * Formats the quiz again on each call and gives an empty list when there are no questions to read.
 */
export const getQuestions = (stepId: number, display?: Display): QuestionRecord[] =>
  getOriginalQuestions(formatQuiz(stepId, display)) ?? [];
