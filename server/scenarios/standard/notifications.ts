import { fromToday } from '../../dates';
import { createCourse } from '../createCourse';
import { createNotification } from '../createNotification';
import type { Notification, User } from '../types';
import { about, pictureOf } from './categories';

const LEARNER = 7;
const DISCREET = 10;
const MANAGER = 70;
const APPLICANT = 71;

const courseLink = (id: number, title: string): string => `<a href="/training/view/${id}">${title}</a>`;

/** When the learner was behind the bell last: three have come since then, one of them after a look at the informations. */
export const LEARNER_VISITS: User['visits'] = {
  get notifications() {
    return fromToday(-5, '09:00:00');
  },
  get informations() {
    return fromToday(-1, '09:00:00');
  },
};

const OF_LEARNER: Notification[] = [
  createNotification({
    id: 901,
    definition: 12,
    to: LEARNER,
    text: `<p>You are enrolled in ${courseLink(142, 'Pensions')}</p>`,
    image: pictureOf('numbers'),
    daysAgo: 1,
    time: '14:07:00',
  }),
  createNotification({
    id: 902,
    definition: 203,
    to: LEARNER,
    text: `<p>Two courses wait for you: ${courseLink(101, 'see them')}</p>`,
    courses: [101, 103],
    daysAgo: 2,
    time: '08:00:00',
  }),
  createNotification({
    id: 903,
    definition: 203,
    to: LEARNER,
    text: `<p>There is more to do in ${courseLink(103, 'Travel rules')}</p>`,
    courses: [103],
    daysAgo: 3,
    time: '08:00:00',
  }),
  createNotification({
    id: 904,
    definition: 14,
    to: LEARNER,
    text: `<p>Whoever likes ${courseLink(101, 'First aid')} also likes ${courseLink(105, 'Language lab')}</p>`,
    readBy: [LEARNER],
    daysAgo: 9,
    time: '17:30:00',
  }),
];

/** Waits to be published. */
export const NIGHT_SHIFT = createCourse({
  id: 260,
  title: 'Night shift',
  type: 'elearning',
  ...about('workshop'),
  duration: 20,
  modules: [{ title: 'To read', steps: [{ title: 'In short', text: '<p>Eat early, and sleep in the dark.</p>' }] }],
});

const REQUESTS: Notification[] = [
  createNotification({
    id: 911,
    definition: 25,
    text: '<p>Dina Petrov asks for <a href="/trainings/subscriptions/57">Passwords that nobody guesses</a></p>',
    request: { id: 57, userId: DISCREET, courseId: 11, status: 'none' },
    daysAgo: 1,
    time: '17:45:00',
  }),
  createNotification({
    id: 912,
    definition: 61,
    text: '<p>Theo Hahn would like to <a href="/users/registrations/71">join Acme</a></p>',
    request: { id: 71, userId: APPLICANT, status: 'none' },
    daysAgo: 1,
    time: '16:20:00',
  }),
  createNotification({
    id: 913,
    definition: 68,
    text: '<p>The course <a href="/trainings/publication/260">Night shift</a> is ready to be published</p>',
    request: { id: 260, courseId: 260, status: 'none' },
    daysAgo: 2,
    time: '11:45:00',
  }),
  createNotification({
    id: 914,
    definition: 25,
    text: '<p>Noah Lindqvist asks for <a href="/trainings/subscriptions/56">Welding, part one</a></p>',
    request: { id: 56, userId: 8, courseId: 21, status: 'refused', answeredBy: MANAGER },
    readBy: [MANAGER],
    daysAgo: 7,
    time: '10:00:00',
  }),
];

const OF_MANAGER: Notification[] = Array.from({ length: 12 }, (_, index) =>
  createNotification({
    id: 921 + index,
    definition: 31,
    to: MANAGER,
    text: `<p>The report of week ${12 - index} is there</p>`,
    daysAgo: 7 * index + 3,
    time: '07:00:00',
  }),
);

export const NOTIFICATIONS: Notification[] = [...OF_LEARNER, ...REQUESTS, ...OF_MANAGER];
