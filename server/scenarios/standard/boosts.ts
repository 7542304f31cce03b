import type { Question } from '../types';
import { QUESTIONS } from './questions';

/** The demo questions that a boost asks, by their numbers. */
const REPEATED = [1, 2, 4, 5, 6, 7];

/** So many questions of a course, whose ids are the course's with two digits behind it. */
export const askAgain = (courseId: number, count = 0): Question[] =>
  Array.from({ length: count }, (_, index) => {
    const { fresh } = QUESTIONS[(REPEATED[index % REPEATED.length] ?? 1) - 1] ?? {};
    return fresh ? [{ ...fresh, questionanswerId: courseId * 100 + index + 1, explication: null }] : [];
  }).flat();

const SOAP = 1071;

const WHY_SOAP = `
  <p>Water alone only spreads the dirt. It takes soap to loosen the fat in which most of the germs sit on your skin. Rub
  it between your fingers, under your nails and around both thumbs, as long as you can count to twenty. Then rinse your
  hands under running water, and dry them well: germs like it moist.</p>
`;

export const HYGIENE: Question[] = [
  {
    questionanswerId: 11,
    questionId: 11,
    idStep: SOAP,
    position: 1,
    questionType: 'yesno',
    question: '<p>Water alone cleans hands.</p>',
    response: 'no',
    explication: WHY_SOAP,
  },
  {
    questionanswerId: 12,
    questionId: 12,
    idStep: SOAP,
    position: 2,
    questionType: 'multiplechoice',
    question: '<p>What dries hands best?</p>',
    choices: {
      121: { choiceId: 121, choice: 'A paper towel', is_right: 1 },
      122: { choiceId: 122, choice: 'The apron', is_right: 0 },
    },
    multiplechoices: 0,
    randomizeAnswers: 0,
    explication: '<p>Paper takes germs away.</p>',
  },
  {
    questionanswerId: 13,
    questionId: 13,
    idStep: SOAP,
    position: 3,
    questionType: 'fillintheblanks',
    question: '<p>How long?</p>',
    questionBits: ['Wash your hands for ', ' seconds.'],
    correctAnswers: [['20', 'twenty']],
    explication: '<p><img src="/pictures/acme/course-first-aid.png" alt="Clean hands"></p>',
  },
];
