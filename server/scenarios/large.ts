import { createCourse } from './createCourse';
import { createLegalDocuments } from './createLegalDocuments';
import { createNotification } from './createNotification';
import { createStepRecord } from './createStepRecord';
import { createUser } from './createUser';
import { ACME, LEARNER_OF_ACME } from './standard/acme';
import { askAgain } from './standard/boosts';
import { about, pictureOf } from './standard/categories';
import { ENGLISH } from './standard/labels';
import { begin, finish } from './standard/learning';
import { notice } from './standard/library';
import { NORDIC } from './standard/nordic';
import { ORBENTA } from './standard/orbenta';
import { createTalk } from './standard/talks';
import { chat, talks } from './talks';
import type { DemoData, Notification, Objective, Path, Subscription, Talk, User } from './types';

const PICTURES = ['team', 'safety', 'talk', 'computer', 'numbers', 'tools', 'world', 'workshop', 'first-aid'];

const range = (length: number): number[] => Array.from({ length }, (_, index) => index);

const pictureAt = (index: number): string => PICTURES[index % PICTURES.length] ?? 'team';

const COURSES = range(2000).map((index) =>
  createCourse({
    id: 1001 + index,
    title: `Course ${index + 1}`,
    type: 'elearning',
    ...about(pictureAt(index)),
    isOffered: true,
    isNew: index < 100,
    duration: 5 + (index % 60),
    modules: [{ title: 'Steps', steps: [{ title: 'Introduction' }, { title: 'Examples' }, { title: 'Summary' }] }],
    boostQuestions: askAgain(1001 + index, 3),
  }),
);

const PATHS: Path[] = range(45).map((index) => ({
  id: 501 + index,
  title: `Path ${index + 1}`,
  type: 'elearning',
  image: pictureOf(pictureAt(index)),
  courses: range(4).map((place) => 1001 + index * 4 + place),
}));

const DOCUMENTS = createLegalDocuments(2000, {
  firstId: 301,
  firstDay: '2018-01-01',
  about: (index) => ({ courseId: 1001 + index }),
});

const OBJECTIVES: Objective[] = range(2000).map((index) => ({
  id: 1001 + index,
  title: `Goal ${index + 1}`,
  image: pictureOf(pictureAt(index)),
  rule: 'timespent_real',
  minutes: 60,
  covers: [{ type: 'training', id: 1001 + index }],
  points: index % 3 === 0 ? 50 : 0,
  startsIn: -30,
  endsIn: 30,
}));

/** Takes place every day, half of its days are over, and the learner has a place on each of them. */
const DAILY = createCourse({
  id: 5001,
  title: 'Morning round',
  type: 'physical',
  ...about('workshop'),
  modules: [
    {
      title: 'Rounds',
      isClassroom: true,
      sessions: range(500).map((index) => ({
        location: `Hall ${(index % 5) + 1}`,
        language: ENGLISH,
        startsIn: index - 249,
      })),
    },
  ],
});

const BOOKED: Subscription = {
  courseId: DAILY.id,
  sessions: DAILY.modules.flatMap(({ sessions }) => sessions).map(({ id }) => id),
};

const [TALKING] = talks().companies;
const LEARNER = LEARNER_OF_ACME.id;

const isOfLearner = ({ members }: Talk): boolean => members.includes(LEARNER);

/** With those that the learner has already, 300. One of them has never stopped. */
const TALKS: Talk[] = (TALKING?.talks ?? []).concat(
  range(300 - (TALKING?.talks ?? []).filter(isOfLearner).length).map((index) =>
    createTalk({
      id: 2001 + index,
      name: `Team ${index + 1}`,
      kind: 'private',
      boardId: 201,
      members: [LEARNER, 10, 101, 102],
      messages: chat(2001 + index, index === 0 ? 10_000 : 1, { room: 100_000, year: 2025 }),
    }),
  ),
);

const NOTIFICATIONS: Notification[] = range(2000).map((index) =>
  createNotification({
    id: 10_001 + index,
    definition: 12,
    to: LEARNER_OF_ACME.id,
    text:
      index % 3 === 2
        ? `<p>The list of week ${index + 1} is complete</p>`
        : `<p>You are enrolled in <a href="/training/view/${1001 + index}">Course ${index + 1}</a></p>`,
    image: index % 2 === 0 ? pictureOf(pictureAt(index)) : undefined,
    daysAgo: index + 1,
    time: '14:07:00',
  }),
);

/** Is done with every course. */
const VETERAN: User = {
  ...createUser({
    id: 72,
    username: 'veteran',
    password: 'veteran-1',
    firstname: 'Vera',
    lastname: 'Holm',
    email: 'vera.holm@post.example',
  }),
  subscriptions: COURSES.map(({ id }) => ({ courseId: id })),
  steps: COURSES.flatMap(finish).map(createStepRecord),
};

/**
 * As many courses, paths, sessions and talks as anybody has ever had. The catalogue offers the courses as well, and has as
 * many texts beside them.
 */
export const large = (): DemoData => ({
  companies: [
    {
      ...ACME,
      courses: [...COURSES, DAILY],
      talks: TALKS,
      paths: PATHS,
      library: { folders: [], files: range(2000).map((index) => notice(index + 1)) },
      objectives: OBJECTIVES,
      notifications: NOTIFICATIONS,
      users: [
        {
          ...LEARNER_OF_ACME,
          favorites: [],
          viewedResources: [],
          subscriptions: [...COURSES.map(({ id }) => ({ courseId: id })), BOOKED],
          paths: PATHS.map(({ id }) => id),
          steps: COURSES.flatMap(begin).map(createStepRecord),
          objectives: Object.fromEntries(OBJECTIVES.map(({ id }) => [id, 1800])),
          legalDocuments: DOCUMENTS,
        },
        VETERAN,
        ...(TALKING?.users ?? []).filter(({ id }) => id !== LEARNER),
      ],
    },
    NORDIC,
    ORBENTA,
  ],
});
