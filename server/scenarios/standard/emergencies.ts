import { inStory } from '../../dates';
import { createCourse } from '../createCourse';
import type { KnownStep } from '../createStepRecord';
import type { Question, Quiz } from '../types';
import { ask, askOpenly } from './asking';
import { about } from './categories';

const range = (length: number): number[] => Array.from({ length }, (_, index) => index);

const BASICS: Quiz = { questions: ask(1, 2, 6), limited: 3, minimumscore: 60, showcorrection: 1 };

/** Text to be typed stands at place 12, and cards to be paired at 13. */
const ONE_OF_EACH = [1, 2, 3, 5, 6, 4, 7];

const FLOORS = range(40).map((floor) => `It burns on floor ${floor + 1}. What would you do first?`);
const SENT_BACK = 20;

const EXAM = { minimumscore: 50 };

/** Everything that asks questions. */
export const EMERGENCIES = createCourse({
  id: 151,
  title: 'Emergencies',
  type: 'elearning',
  ...about('first-aid'),
  description: '<p>Quizzes and exams on what to do when it counts.</p>',
  duration: 90,
  modules: [
    {
      title: 'What do you know?',
      steps: [
        { title: 'Basics', kind: 'quiz', quiz: BASICS },
        { title: 'One minute', kind: 'quiz', quiz: { ...BASICS, timer: 1, limited: 0 } },
        { title: 'Drawn', kind: 'randomquiz', quiz: { ...BASICS, questions: ask(1, 2, 3, 4, 5, 6, 7), drawn: 3 } },
        {
          title: 'Thirty',
          kind: 'quiz',
          quiz: {
            ...BASICS,
            questions: ask(...range(30).map((index) => ONE_OF_EACH[index % ONE_OF_EACH.length] ?? 1)),
          },
        },
        {
          title: 'Written',
          kind: 'exam',
          quiz: { ...EXAM, questions: askOpenly('What would you do first?', 'Whom would you call?'), timer: 60 },
        },
        { title: 'Forty', kind: 'exam', quiz: { ...EXAM, questions: askOpenly(...FLOORS) } },
        { title: 'Marked', kind: 'exam', quiz: { ...EXAM, questions: ask(10) } },
        { title: 'Your view', kind: 'survey', quiz: { questions: ask(8, 9) } },
        { title: 'No hurry', kind: 'quiz', quiz: BASICS, minutes: 1 },
      ],
    },
  ],
});

const [FORTY, MARKED] = [1516, 1517];

const SPOKEN: Partial<Question> = { videoanswer: 803, videolink: '/demo/talk.mp3', videoname: 'talk.mp3' };

const ANSWERED_FLOORS = FLOORS.map((_, index) => {
  const floor = index + 1;
  const isSentBack = floor === SENT_BACK;
  const answer: Partial<Question> = {
    responseuser: `I would leave floor ${floor} by the stairs.`,
    correction: isSentBack ? '<p>And the others on your floor?</p>' : '<p>Right, and never by the lift.</p>',
    mark: isSentBack ? null : '15',
    reopened: isSentBack ? 'true' : null,
    ...(floor === 1 && SPOKEN),
  };
  return [floor, answer] as const;
});

export const EMERGENCY_RECORDS: KnownStep[] = [
  {
    stepId: FORTY,
    isReopened: true,
    secondsSpent: 2400,
    attempt: { number: 1, secondsSpent: 2400, answers: Object.fromEntries(ANSWERED_FLOORS) },
  },
  {
    stepId: MARKED,
    state: 'success',
    date: inStory('2026-03-02 08:15:00'),
    secondsSpent: 600,
    score: 70,
    attempt: {
      number: 1,
      secondsSpent: 600,
      result: 70,
      answers: {
        1: {
          responseuser: 'I would cool the burn, and call for help.',
          videoanswer: 801,
          videolink: '/demo/film.mp4',
          videoname: 'film.mp4',
          customdocanswer: 802,
          fileurl: '/pictures/acme/emergency-card.svg',
          filename: 'emergency-card.svg',
          correction: '<p>Call first: <strong>112</strong> tells you how to cool it.</p>',
          mark: '14',
          commentary: '<p>Your film shows it well.</p>',
        },
      },
    },
  },
];
