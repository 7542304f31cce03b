import { inStory } from '../../dates';
import type { Board, Message, Talk } from '../types';
import { pictureOf } from './categories';

/** By the ids of users. */
const LEARNER = 7;
const NEWCOMER = 8;
const DISCREET = 10;
const NAMESAKE = 11;
const MANAGER = 14;
const REGULAR = 17;

type Line = [name: string, picture: string | null];

const BOARD_LINES: Line[] = [
  ['News', 'team'],
  ['Sales', 'talk'],
  ['Workshop', 'tools'],
  ['Warehouse', 'workshop'],
  ['Spring fair', 'world'],
  ['Staying healthy', 'first-aid'],
  ['Computer help', 'computer'],
  ['Lost and found', null],
];

const PUBLIC_LINES: Line[] = [
  ['Cooking at noon', null],
  ['Car pool', 'safety'],
  ['Running after work', 'first-aid'],
  ['Books', null],
  ['Photographs', 'computer'],
  ['Travelling by train', 'world'],
  ['Old tools', 'tools'],
  ['Chess', 'numbers'],
];

const BEGUN = '2026-02-02 08:00:00';
const GENERAL_BOARD = 200;
const DIRECT_BOARD = 209;

/** Two in each of the first four entities. */
const NAMED_BOARDS: Board[] = BOARD_LINES.map(([name, picture], index) => ({
  id: 201 + index,
  entityId: ([1, 2, 3, 4] as const)[Math.floor(index / 2)] ?? 1,
  name,
  image: picture && pictureOf(picture),
}));

export const BOARDS: Board[] = [
  { id: GENERAL_BOARD, entityId: 1, name: 'General', isGeneral: true, image: null },
  ...NAMED_BOARDS,
  { id: DIRECT_BOARD, entityId: 5, name: 'My direct messages', image: null },
];

type Said = [userId: number, content: string];

/** One message a day. */
const toMessages = (talkId: number, said: Said[]): Message[] =>
  said.map(([userId, content], index) => ({
    id: talkId * 1000 + index + 1,
    userId,
    content: `<p>${content}</p>`,
    date: inStory(`2026-03-${String(2 + index).padStart(2, '0')} 08:40:00`),
  }));

export const createTalk = (talk: Pick<Talk, 'id' | 'name' | 'kind' | 'boardId'> & Partial<Talk>): Talk => {
  const { messages = [] } = talk;
  return {
    image: null,
    members: [],
    begun: BEGUN,
    lastRead: {},
    lastReadByOthers: messages.at(-1)?.id,
    messages,
    ...talk,
  };
};

const SAID: Record<number, Said[]> = {
  22: [
    [DISCREET, 'The new price list is in the library.'],
    [LEARNER, 'Thank you, the old one was wrong about the ladders.'],
  ],
  27: [[REGULAR, 'The printer on the first floor works again.']],
  31: [
    [NEWCOMER, 'Soup on Thursday?'],
    [DISCREET, 'Pumpkin, please.'],
  ],
  32: [
    [DISCREET, 'Two seats are free on Friday, at seven from the main gate.'],
    [NAMESAKE, 'I take one.'],
  ],
  34: [[MANAGER, 'Who has the second volume about trains?']],
};

const pictures = (firstId: number, ...names: string[]): NonNullable<Message['files']> =>
  names.map((name, index) => ({ id: firstId + index, type: 'image', path: pictureOf(name) }));

const AFTER_WORK: Omit<Message, 'id' | 'userId'>[] = [
  {
    content: '<p>Five kilometres around the harbour</p>',
    date: inStory('2026-03-02 18:10:00'),
    files: [
      ...pictures(821, 'first-aid'),
      { id: 822, type: 'video', path: '/demo/film.mp4' },
      ...pictures(823, 'world', 'team', 'talk'),
    ],
  },
  { content: '<p>Two shortcuts</p>', date: inStory('2026-03-03 18:15:00'), files: pictures(831, 'safety', 'tools') },
  { content: '', date: inStory('2026-03-04 18:20:00'), files: pictures(841, 'workshop'), isPinned: true },
  {
    content: '<p>Who comes along on Tuesday?</p>',
    date: inStory('2026-03-05 18:25:00'),
    reactions: { 1: [LEARNER], 2: [LEARNER, NEWCOMER] },
  },
];

/** What the talks of the boards hold beside plain texts. */
const SHOWN: Record<number, Message[]> = {
  33: AFTER_WORK.map((message, index) => ({ id: 33001 + index, userId: DISCREET, ...message })),
};

const toTalks = (kind: Talk['kind'], firstId: number, lines: Line[]): Talk[] =>
  lines.map(([name, picture], index) =>
    createTalk({
      id: firstId + index,
      name,
      kind,
      boardId: 201 + index,
      image: picture && pictureOf(picture),
      messages: SHOWN[firstId + index] ?? toMessages(firstId + index, SAID[firstId + index] ?? []),
    }),
  );

/** All that a message can have. */
const ABOUT_THE_FAIR: Message[] = [
  {
    id: 1201,
    userId: NEWCOMER,
    content: '<p>Who brings the long ladder to the fair?</p>',
    date: inStory('2026-03-02 08:40:00'),
    reactions: { 1: [LEARNER], 3: [NEWCOMER] },
  },
  {
    id: 1202,
    userId: LEARNER,
    content: '<p>I do. It is on the van already.</p>',
    date: inStory('2026-03-02 08:55:00'),
  },
  {
    id: 1203,
    userId: NEWCOMER,
    content: '<p>Where should the table stand?</p>',
    date: inStory('2026-03-03 09:10:00'),
    files: pictures(801, 'workshop', 'tools'),
  },
  {
    id: 1204,
    userId: LEARNER,
    content: '<p>By the door, so that people see it.</p>',
    date: inStory('2026-03-03 09:20:00'),
    answeredId: 1203,
  },
  {
    id: 1205,
    userId: NEWCOMER,
    content: '<p>Good, I bring the long cable.</p>',
    date: inStory('2026-03-03 09:31:00'),
    answeredId: 1203,
  },
  { id: 1206, userId: NEWCOMER, content: '', date: inStory('2026-03-04 10:00:00'), isRemoved: true },
  {
    id: 1207,
    userId: LEARNER,
    content: '<p>Then we take the small one.</p>',
    date: inStory('2026-03-04 10:05:00'),
    answeredId: 1206,
  },
  {
    id: 1208,
    userId: LEARNER,
    content: '<p>We open at nine, not at ten.</p>',
    date: inStory('2026-03-05 07:30:00'),
    edited: inStory('2026-03-05 07:45:00'),
    isPinned: true,
  },
  {
    id: 1209,
    userId: LEARNER,
    content: '<p>This helps with the lifting.</p>',
    date: inStory('2026-03-05 12:00:00'),
    courseId: 2,
  },
  {
    id: 1210,
    userId: NEWCOMER,
    content: '<p>How the stand looked last year</p>',
    date: inStory('2026-03-06 16:20:00'),
    files: [{ id: 811, type: 'video', path: '/demo/film.mp4' }],
  },
  { id: 1211, userId: NEWCOMER, content: '<p>Shall we meet at eight?</p>', date: inStory('2026-03-06 16:25:00') },
];

/** Where colleagues write to one another. */
export const TALKS: Talk[] = [
  createTalk({
    id: 20,
    name: 'General',
    kind: 'board',
    boardId: GENERAL_BOARD,
    isAnnouncing: true,
    messages: toMessages(20, [
      [MANAGER, 'Welcome to Acme. Here you find what concerns all of us.'],
      [MANAGER, 'The canteen is closed on Monday.'],
    ]),
  }),
  ...toTalks('board', 21, BOARD_LINES),
  ...toTalks('public', 31, PUBLIC_LINES),
  createTalk({
    id: 12,
    name: 'Our stand',
    kind: 'private',
    boardId: 202,
    members: [LEARNER, NEWCOMER],
    admins: [LEARNER],
    messages: ABOUT_THE_FAIR,
    lastRead: { [LEARNER]: 1209 },
  }),
  createTalk({ id: 13, name: 'Salaries', kind: 'private', boardId: 202 }),
  createTalk({
    id: 15,
    name: '',
    kind: 'direct',
    boardId: DIRECT_BOARD,
    members: [LEARNER, DISCREET],
    messages: toMessages(15, [
      [DISCREET, 'Are you at the fair on Saturday?'],
      [LEARNER, 'All day.'],
    ]),
  }),
];
