import { createCourse } from '../createCourse';
import type { CourseSession, News, Subscription } from '../types';
import { about, pictureOf } from './categories';
import { ENGLISH } from './labels';

const meet = (title: string, place: Partial<CourseSession>, startsIn: number) => ({
  title,
  isClassroom: true,
  sessions: [{ ...place, language: ENGLISH, startsIn }],
});

/** This course has nothing but classroom sessions: in a house, in a yard, and on the screen. */
export const FORKLIFT_LICENCE = createCourse({
  id: 170,
  title: 'Forklift licence',
  type: 'physical_remote',
  ...about('tools'),
  description: '<p>Theory, driving and questions. Then you get the key.</p>',
  duration: 1260,
  designers: [{ id: 32, firstname: 'Tomas', lastname: 'Berg', picture: null }],
  modules: [
    meet('Theory', { location: 'Porto', room: 'Room 3' }, 3),
    meet('Driving', { room: ' Yard ' }, 5),
    meet('Questions', { meetingUrl: '/site/meeting' }, 10),
  ],
});

export const FORKLIFT_SESSIONS: Pick<Subscription, 'sessions'> = {
  sessions: FORKLIFT_LICENCE.modules.flatMap(({ sessions }) => sessions).map(({ id }) => id),
};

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
    url: '/site/canteen',
    image: pictureOf('workshop'),
  },
  {
    title: 'Partner academy',
    description: 'What our partners learn is open to you as well.',
    url: '/site/more-courses',
    image: pictureOf('world'),
  },
];
