import { createCourse, type ModulePlan } from '../createCourse';
import type { Course, Subscription } from '../types';
import { about } from './categories';
import { OFFERS } from './offers';

type Line = [title: string, type: Course['type'], picture: string | null, duration: number | null];

const LONG_TITLE =
  'Everything that new colleagues ask in their first week: whom to call when the lift stands still, where the good ' +
  'coffee is, how holidays are planned, and what the abbreviations in the minutes of the Monday meeting mean';

const LINES: Line[] = [
  ['Welcome to Acme', 'elearning', 'team', 25],
  ['Fire safety at work', 'elearning', 'safety', 45],
  ['Speaking in front of a group', 'physical', 'talk', 420],
  ['Spreadsheets for everybody', 'elearning', 'computer', 90],
  ['First aid', 'physical', 'first-aid', 840],
  ['Selling on the telephone', 'blended', 'talk', 180],
  ['Reading a balance sheet', 'remote', 'numbers', 120],
  [LONG_TITLE, 'elearning', 'workshop', 30],
  ['Working with colleagues abroad', 'physical_remote', 'world', 240],
  ['Care of hand tools', 'physical', 'tools', 60],
  ['Passwords that nobody guesses', 'elearning', 'computer', 15],
  ['Leading your first team', 'blended', 'team', 600],
  ['Planning a project', 'remote', 'workshop', 210],
  ['Notes that others understand', 'elearning', null, 20],
  ['Laws of the workplace', 'physical_remote', 'missing', 150],
  ['Lifting without back pain', 'physical', 'first-aid', 45],
  ['Writing clear mails', 'elearning', 'computer', 35],
  ['Safety on the building site', 'blended', 'safety', 300],
  ['Open questions', 'remote', 'talk', null],
  ['Budgets for beginners', 'elearning', 'numbers', 75],
  ['Welding, part one', 'physical', 'tools', 960],
  ['Welding, part two', 'physical', 'tools', 960],
  ['Difficult conversations', 'blended', 'talk', 195],
  ['Customs and duties', 'remote', 'world', 110],
  ['Taking minutes', 'elearning', 'workshop', 25],
  ['Statistics without fear', 'elearning', 'numbers', 130],
  ['Road safety for drivers', 'physical_remote', 'safety', 180],
  ['Saying no kindly', 'elearning', 'talk', 40],
  ['Repairing instead of replacing', 'physical', 'tools', 240],
  ['Meetings that end on time', 'remote', 'team', 55],
  ['Databases in one afternoon', 'elearning', 'computer', 235],
  ['Trade fairs', 'blended', 'world', 310],
  ['Interviewing applicants', 'remote', 'team', 145],
  ['Photographs of our products', 'physical', 'workshop', 390],
  ['Data protection', 'elearning', 'computer', 50],
  ['Keeping a warehouse', 'physical_remote', 'numbers', 280],
  ['Bandages and burns', 'physical', 'first-aid', 90],
  ['English on the telephone', 'remote', 'world', 65],
  ['Handing over a project', 'elearning', 'workshop', 30],
  ['Learning to learn', 'elearning', 'team', 10],
];

/** What an online course has to say, by its title. */
const IN_SHORT: Record<string, string | undefined> = {
  'Spreadsheets for everybody': 'One fact in each cell, one kind of fact in each column.',
  [LONG_TITLE]: 'The lift: 4 12. The good coffee: first floor, behind the printer.',
  'Passwords that nobody guesses': 'Four words that have nothing to do with one another.',
  'Notes that others understand': 'Write for somebody who was not there: yourself, next month.',
  'Writing clear mails': 'Say in the first line what you need, and by when.',
  'Budgets for beginners': 'What comes in, what goes out, and a tenth for what nobody expects.',
  'Taking minutes': 'Who does what until when. The rest was talk.',
  'Statistics without fear': 'Ask how many were counted before you believe the average.',
  'Saying no kindly': 'Say no to the task, and yes to the person.',
  'Databases in one afternoon': 'Write each fact down once, and let all else point to it.',
  'Data protection': 'What you do not keep, nobody can steal.',
  'Handing over a project': 'Go through it together once, and let the other one drive.',
  'Learning to learn': 'Close the book, and say aloud what you still know.',
};

/** Courses, by the id of what they have in common. */
type Table = Record<number, number[]>;

const KEYWORDS: Table = { 12: [2, 18, 27], 40: [14, 17, 25] };
const SKILLS: Table = { 3: [19, 23, 33], 4: [7, 20, 26, 36] };
const GROUPS: Table = { 1: [5, 16, 37] };

const idsFor = (course: number, table: Table): number[] =>
  Object.entries(table).flatMap(([id, courses]) => (courses.includes(course) ? Number(id) : []));

const CERTIFYING = [5, 18];

/** The last of the new ones. */
const LAST_NEW = 20;

const RECOMMENDED = ['Fire safety at work', 'Leading your first team', 'Data protection'];

const toPage = (text: string | undefined): ModulePlan[] =>
  text ? [{ title: 'To read', steps: [{ title: 'In short', text: `<p>${text}</p>` }] }] : [];

/** What the catalogue offers. */
export const OFFERED: Course[] = LINES.map(([title, type, picture, duration], index) => {
  const id = index + 1;
  return createCourse({
    id,
    title,
    type,
    ...about(picture),
    isOffered: true,
    isNew: id <= LAST_NEW,
    recommended: RECOMMENDED.includes(title),
    duration,
    keywords: idsFor(id, KEYWORDS),
    skills: idsFor(id, SKILLS),
    groups: idsFor(id, GROUPS),
    certificate: CERTIFYING.includes(id) ? 'medal.svg' : null,
    modules: toPage(IN_SHORT[title]),
    ...OFFERS[id],
  });
});

/** Nobody can get into it, though another course asks for it. */
export const WITHDRAWN = createCourse({ id: 201, title: 'Leading without words', type: 'physical', ...about('team') });

/** By the learner. */
export const ASKED_FOR: Subscription[] = [1, 4].map((courseId) => ({ courseId, isPending: true }));
