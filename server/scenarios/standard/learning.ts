import { inStory } from '../../dates';
import { createCourse } from '../createCourse';
import { createStepRecord, type KnownStep } from '../createStepRecord';
import type { Course, Path, Subscription, User } from '../types';
import { askAgain, HYGIENE } from './boosts';
import { about, pictureOf } from './categories';
import { EVACUATION_DRILL, RESCUE, RESCUE_SESSIONS } from './classrooms';
import { CRANES } from './cranes';
import { EMERGENCIES, EMERGENCY_RECORDS } from './emergencies';
import { HOW_WAS_IT, THREE_MONTHS_LATER } from './evaluations';
import { FIRST_AID, FIRST_AID_ANSWERS } from './firstAid';
import { FORKLIFT_LICENCE, FORKLIFT_SESSIONS } from './home';
import { HOUSE_RULES } from './houseRules';
import { teach } from './lessons';
import { LIFT_TRUCKS, LOAD_RECORD } from './liftTrucks';
import { INTRODUCTION, LABEL, PACKING, PACKING_STEPS } from './packing';
import { LADDERS, NIGHT_WORK, POSTURE } from './reading';
import { UNDERGROUND } from './underground';

const WITH_STORIES: Course[] = [
  FIRST_AID,
  createCourse({
    id: 102,
    title: 'Fire safety',
    type: 'blended',
    ...about('safety'),
    duration: 150,
    description: '<p>What burns at Acme, what puts it out, and how everybody leaves the house in time.</p>',
    modules: [
      {
        title: 'Prevention',
        steps: [
          { title: 'What burns', text: '<p>Wood, paper and oil burn. So does flour, when it hangs in the air.</p>' },
          { title: 'Extinguishers', kind: 'video', uploadType: 'upload' },
          {
            title: 'Ways out',
            kind: 'document',
            uploadType: 'upload',
            content: { type: 'upload', tempLink: '/box/floor.png', extension: 'png' },
          },
        ],
      },
      EVACUATION_DRILL,
    ],
  }),
  createCourse({
    id: 103,
    title: 'Travel rules',
    type: 'elearning',
    ...about('world'),
    description: '<p>What Acme pays for when you are on the way.</p>',
    duration: 20,
    evaluations: [THREE_MONTHS_LATER],
    modules: [
      {
        title: 'On the way',
        steps: [
          { title: 'Tickets', text: '<p>Take the train wherever it needs less than five hours.</p>' },
          { title: 'Hotels', text: '<p>Up to 120 euros a night, with breakfast.</p>' },
          { title: 'Receipts', text: '<p>Photograph them on the day itself. Paper fades.</p>' },
        ],
      },
    ],
  }),
  createCourse({
    id: 104,
    title: 'Data protection',
    type: 'elearning',
    ...about('computer'),
    description: '<p>Which data we keep, and who may see them.</p>',
    duration: 50,
    modules: [
      {
        title: 'Whose data?',
        steps: [
          { title: 'Customers', text: '<p>Their data belong to them. We only borrow what the order needs.</p>' },
          { title: 'Colleagues', text: '<p>Nobody reads the sick notes of others, not even on the printer.</p>' },
        ],
      },
    ],
  }),
  createCourse({
    id: 105,
    title: 'Language lab',
    type: 'elearning',
    ...about('talk'),
    description: '<p>Sentences for a day abroad, to be said aloud.</p>',
    external: { catalogue: 'Open lab', url: '/site/language-lab' },
    modules: [
      { title: 'Lab', steps: [{ title: 'Exercises', kind: 'iframe', content: { url: '/site/language-lab' } }] },
    ],
  }),
  createCourse({
    id: 106,
    title: 'Negotiation',
    type: 'remote',
    ...about('team'),
    description: '<p>How both sides leave the table content.</p>',
    duration: 180,
    modules: [
      {
        title: 'At the table',
        steps: [
          { title: 'Prepare', text: '<p>Know what you want, and what you can do without.</p>' },
          { title: 'Listen', text: '<p>Whoever talks less learns more.</p>' },
          { title: 'Agree', text: '<p>Say it once more in your own words, and write it down together.</p>' },
        ],
      },
    ],
  }),
  createCourse({
    id: 107,
    title: 'Hygiene',
    type: 'elearning',
    ...about('first-aid'),
    description: '<p>Clean hands, before and after the break.</p>',
    duration: 60,
    evaluations: [HOW_WAS_IT],
    modules: [
      {
        title: 'Clean hands',
        steps: [
          { title: 'Soap', text: '<p>Rub for as long as it takes to count to twenty, also under the nails.</p>' },
          { title: 'Towels', text: '<p>Paper takes germs away. The apron gives them back.</p>' },
        ],
      },
    ],
    certificate: 'medal.svg',
    skills: [3, 4],
    boostQuestions: HYGIENE,
    ranking: {
      rankingType: 'steps_score',
      ranking: [
        {
          groupId: 2,
          groupName: 'Canteen',
          displayPosition: 1,
          displayAverageProgress: 100,
          displayAverageScore: 92,
          displayAverageTime: 2710,
          belongsToGroup: false,
        },
        {
          groupId: 3,
          groupName: 'Spring fair',
          displayPosition: 2,
          displayAverageProgress: 100,
          displayAverageScore: 76,
          displayAverageTime: 3725,
          belongsToGroup: true,
        },
        {
          groupId: 4,
          groupName: 'Warehouse',
          displayPosition: 3,
          displayAverageProgress: 64,
          displayAverageScore: 58,
          displayAverageTime: 1980,
          belongsToGroup: false,
        },
      ],
    },
  }),
  LADDERS,
  POSTURE,
  NIGHT_WORK,
];

type Line = [title: string, type: Course['type'], picture: string, duration: number];

const UNDER_WAY: Line[] = [
  ['Offers that convince', 'blended', 'talk', 240],
  ['Reading drawings', 'elearning', 'tools', 75],
  ['Spanish for the workshop', 'remote', 'world', 600],
  ['Stock counts', 'elearning', 'numbers', 40],
  ['Packing fragile goods', 'elearning', 'workshop', 25],
  ['Complaints', 'elearning', 'talk', 35],
  ['Tables and charts', 'elearning', 'computer', 90],
  ['Sharpening', 'blended', 'tools', 120],
  ['New in the team', 'elearning', 'team', 10],
  ['Invoices', 'elearning', 'numbers', 30],
  ['Noise', 'elearning', 'first-aid', 20],
  ['Working from home', 'elearning', 'computer', 25],
  ['French for beginners', 'remote', 'world', 900],
  ['Our history', 'elearning', 'workshop', 15],
  ['Forklifts', 'blended', 'tools', 480],
  ['Talking about money', 'elearning', 'talk', 45],
  ['Shift plans', 'elearning', 'team', 30],
  ['Calculating with percentages', 'elearning', 'numbers', 50],
  ['Search like a professional', 'elearning', 'computer', 20],
  ['Glue and paint', 'elearning', 'tools', 35],
  ['Visitors from abroad', 'elearning', 'world', 25],
  ['Feedback', 'blended', 'talk', 150],
  ['Saving energy', 'elearning', 'workshop', 15],
  ['Apprentices', 'elearning', 'team', 60],
  ['Contracts', 'elearning', 'numbers', 80],
  ['Photographs with the phone', 'elearning', 'computer', 30],
  ['Screws and nails', 'elearning', 'tools', 10],
  ['Addresses and customs papers', 'elearning', 'world', 45],
  ['Remembering names', 'elearning', 'talk', 15],
  ['Breaks', 'elearning', 'first-aid', 10],
  ['Waste and recycling', 'elearning', 'workshop', 20],
];

const NOT_STARTED: Line[] = [
  ['Pensions', 'elearning', 'numbers', 30],
  ['Soldering', 'elearning', 'tools', 90],
  ['Soldering, second part', 'elearning', 'tools', 90],
];

const FINISHED: Line[] = [
  ['Leading by example', 'elearning', 'team', 120],
  ['Interviews', 'elearning', 'team', 60],
  ['Welcome', 'elearning', 'workshop', 5],
  ['Typing', 'elearning', 'computer', 40],
];

const INTERVIEWS = 146;

/** How many questions a course has to repeat, by its id. */
const TO_REPEAT: Record<number, number | undefined> = { 145: 31, [INTERVIEWS]: 30, 147: 16, 148: 15 };

const OTHERS = [...UNDER_WAY, ...NOT_STARTED, ...FINISHED].map(([title, type, picture, duration], index) =>
  createCourse({
    id: 111 + index,
    title,
    type,
    ...about(picture),
    duration,
    ...(111 + index === PACKING ? { modules: [{ title, steps: PACKING_STEPS }] } : teach(title)),
    boostQuestions: askAgain(111 + index, TO_REPEAT[111 + index]),
  }),
);

/** All that the learner follows. */
export const FOLLOWED: Course[] = [
  ...WITH_STORIES,
  ...OTHERS,
  EMERGENCIES,
  LIFT_TRUCKS,
  HOUSE_RULES,
  CRANES,
  UNDERGROUND,
  FORKLIFT_LICENCE,
  RESCUE,
];

export const PATHS: Path[] = [
  { id: 12, title: 'Safety', type: 'blended', image: pictureOf('safety'), courses: [101, 102, 107] },
  { id: 7, title: 'Management', type: 'elearning', image: pictureOf('team'), courses: [145, 146] },
];

/** Beside what follows from the steps. */
const TERMS: Record<number, Omit<Subscription, 'courseId'> | undefined> = {
  101: { dueIn: 7 },
  102: { dueIn: 0 },
  103: { dueIn: -1 },
  104: { dueIn: 8 },
  106: { openFrom: 1, openUntil: 31 },
  107: { score: 75.5 },
  144: { isLocked: true },
  145: { score: 90 },
  146: { score: 86 },
  [FORKLIFT_LICENCE.id]: FORKLIFT_SESSIONS,
  [RESCUE.id]: RESCUE_SESSIONS,
};

const done = (stepId: number, secondsSpent = 240): KnownStep => ({
  stepId,
  state: 'success',
  date: VISIT,
  secondsSpent,
});
const opened = (stepId: number): KnownStep => ({ stepId, state: 'pending', date: VISIT, secondsSpent: 30 });

const VISIT = inStory('2026-03-02 08:15:00');

const STORIES: KnownStep[] = [
  done(1011),
  ...FIRST_AID_ANSWERS.map((record) => ({ ...record, date: VISIT })),
  { stepId: 1014, isReopened: true },
  done(1021),
  done(1022),
  done(1031),
  opened(1041),
  opened(1051),
  done(1061),
  // Done on paper, and entered by somebody else.
  { ...done(1071, 1800), date: null },
  { ...done(1072, 1925), date: null },
  done(1081),
  { stepId: 1082, secondsSpent: 50 },
  done(1091),
  done(1101),
];

/** Of a course under way that has no story: none, one or two of its steps are done. */
export const begin = ({ modules }: Course, index: number): KnownStep[] => {
  const steps = modules.flatMap((module) => module.steps);
  const doneSteps = steps.slice(0, index % steps.length).map(({ id }) => done(id));
  return doneSteps.length > 0 ? doneSteps : steps.slice(0, 1).map(({ id }) => opened(id));
};

const beginUnderWay = (course: Course, index: number): KnownStep[] =>
  course.id === PACKING ? [done(INTRODUCTION), done(LABEL)] : begin(course, index);

export const finish = ({ modules }: Course): KnownStep[] =>
  modules.flatMap(({ steps }) => steps).map(({ id }) => done(id));

export const LEARNING: Pick<User, 'subscriptions' | 'paths' | 'steps' | 'boosts'> = {
  boosts: [{ courseId: INTERVIEWS, startDate: VISIT, score: 0 }],
  subscriptions: FOLLOWED.map(({ id }) => ({ courseId: id, ...TERMS[id] })),
  paths: PATHS.map(({ id }) => id),
  steps: [
    ...STORIES,
    ...OTHERS.slice(0, UNDER_WAY.length).flatMap(beginUnderWay),
    ...OTHERS.slice(UNDER_WAY.length + NOT_STARTED.length).flatMap(finish),
    ...EMERGENCY_RECORDS,
    LOAD_RECORD,
  ].map(createStepRecord),
};
