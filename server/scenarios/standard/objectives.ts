import type { Level, Objective } from '../types';
import { pictureOf } from './categories';

export const LEVELS: Level[] = [
  { id: 1, title: 'Beginner', image: null, points: 0 },
  { id: 2, title: 'Explorer', image: null, points: 100 },
  { id: 3, title: 'Master', image: null, points: 250 },
];

const course = (id: number) => ({ type: 'training', id }) as const;

const OF_LEARNER: Objective[] = [
  {
    id: 41,
    title: 'First responder',
    image: pictureOf('first-aid'),
    rule: 'finished',
    covers: [107, 147, 101].map(course),
    points: 300,
    startsIn: -60,
    endsIn: 30,
  },
  {
    id: 42,
    title: 'Thirty hours of learning',
    image: null,
    rule: 'timespent_real',
    minutes: 1800,
    covers: [
      { type: 'training_path', id: 12 },
      { type: 'training_category', id: 1 },
    ],
    points: 0,
    startsIn: -10,
    endsIn: 30,
  },
  { id: 43, title: 'Talking to customers', image: null, rule: 'finished', covers: [116, 6].map(course), points: 0 },
  {
    id: 44,
    title: 'Welcome aboard',
    image: null,
    rule: 'timespent_eduduration',
    minutes: 60,
    covers: [course(147)],
    points: 150,
    startsIn: -60,
    endsIn: 30,
  },
];

const HOUR = 3600;

export const UNDER_WAY = { 41: 0, 42: 13.5 * HOUR, 43: 0, 44: HOUR };

/** On each goal of the ambitious one: all that are under way, four that wait for their beginning, three that are reached. */
const SPENT = [...Array<number>(35).fill(HOUR / 2), ...Array<number>(4).fill(0), ...Array<number>(3).fill(HOUR)];

const FIRST_ID = 201;

const TAKES_AN_HOUR: Pick<Objective, 'rule' | 'minutes' | 'covers'> = {
  rule: 'timespent_real',
  minutes: 60,
  covers: [course(101)],
};

/** The three that are reached, and two others. */
const ASKS_FOR_OTHERS: Pick<Objective, 'rule' | 'covers'> = {
  rule: 'finished_objective',
  covers: [39, 40, 41, 1, 2].map((index) => ({ type: 'objective', id: FIRST_ID + index })),
};

const OF_AMBITIOUS = SPENT.map(
  (_, index): Objective => ({
    id: FIRST_ID + index,
    title: `Goal ${index + 1}`,
    image: null,
    points: 10,
    ...(index === 0 ? ASKS_FOR_OTHERS : TAKES_AN_HOUR),
  }),
);

export const OBJECTIVES: Objective[] = [...OF_LEARNER, ...OF_AMBITIOUS];

export const AMBITIONS = Object.fromEntries(SPENT.map((seconds, index) => [FIRST_ID + index, seconds]));
