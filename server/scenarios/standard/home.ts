import { createCourse } from '../createCourse';
import type { CourseSession, News, Objective, Subscription } from '../types';
import { about, pictureOf } from './categories';
import { ENGLISH } from './labels';

const meet = (title: string, place: Partial<CourseSession>, startsIn: number) => ({
  title,
  isClassroom: true,
  sessions: [{ ...place, language: ENGLISH, startsIn }],
});

/** It has nothing but classroom sessions: in a house, in a yard, and on the screen. */
export const FORKLIFT_LICENCE = createCourse({
  id: 170,
  title: 'Forklift licence',
  type: 'physical_remote',
  ...about('tools'),
  duration: 1260,
  designers: [{ id: 32, firstname: 'Tomas', lastname: 'Berg', picture: null }],
  modules: [
    meet('Theory', { location: 'Porto', room: 'Room 3' }, 3),
    meet('Driving', { room: ' Yard ' }, 5),
    meet('Questions', { meetingUrl: '/demo/page' }, 10),
  ],
});

export const FORKLIFT_SESSIONS: Pick<Subscription, 'sessions'> = {
  sessions: FORKLIFT_LICENCE.modules.flatMap(({ sessions }) => sessions).map(({ id }) => id),
};

const THIS_SPRING = { image: null, points: 0, startsIn: -60, endsIn: 30 };

export const OBJECTIVES: Objective[] = [
  { ...THIS_SPRING, id: 41, title: 'First responder', image: pictureOf('first-aid'), rule: 'finished', points: 50 },
  { ...THIS_SPRING, id: 42, title: 'Thirty hours of learning', rule: 'timespent_real' },
  { ...THIS_SPRING, id: 43, title: 'Talking to customers', rule: 'finished' },
  { ...THIS_SPRING, id: 44, title: 'Welcome aboard', rule: 'finished', points: 10 },
];

/** By the ids of the objectives. */
export const REACHED = { 41: 66, 42: 45, 43: 0, 44: 100 };

export const NEWS: News[] = [
  {
    title: 'Help is near',
    description: 'Our first aiders have a course for everybody. It takes less than an hour.',
    url: '/training/view/101',
    image: pictureOf('first-aid'),
  },
  {
    title: 'New canteen',
    description: 'From Monday on we eat in the old workshop, with a view of the river.',
    url: 'https://acme.example/canteen',
    image: pictureOf('workshop'),
  },
  {
    title: 'Partner academy',
    description: 'What our partners learn is open to you as well.',
    url: 'https://partner.example/training/view/101',
    image: pictureOf('world'),
  },
];
