import type { Message, Talk } from '../types';
import { pictureOf } from './categories';

type Line = [name: string, picture: string | null];

const toTalks = (kind: Talk['kind'], firstId: number, lines: Line[]): Talk[] =>
  lines.map(([name, picture], index) => ({
    id: firstId + index,
    name,
    kind,
    image: picture && pictureOf(picture),
    members: [],
    messages: [],
  }));

const BOARDS = toTalks('board', 21, [
  ['News', 'team'],
  ['Sales', 'talk'],
  ['Workshop', 'tools'],
  ['Warehouse', 'workshop'],
  ['Spring fair', 'world'],
  ['Staying healthy', 'first-aid'],
  ['Computer help', 'computer'],
  ['Lost and found', null],
]);

const PUBLIC_TALKS = toTalks('public', 31, [
  ['Cooking at noon', null],
  ['Car pool', 'safety'],
  ['Running after work', 'first-aid'],
  ['Books', null],
  ['Photographs', 'computer'],
  ['Travelling by train', 'world'],
  ['Old tools', 'tools'],
  ['Chess', 'numbers'],
]);

const ABOUT_THE_FAIR: Message[] = [
  { userId: 8, content: 'Who brings the long ladder to the fair?', date: '2026-03-02 08:40:00' },
  { userId: 7, content: 'I do. It is on the van already.', date: '2026-03-02 08:55:00' },
];

/** Where colleagues write to one another. */
export const TALKS: Talk[] = [
  ...BOARDS,
  ...PUBLIC_TALKS,
  { id: 12, name: 'Our stand', kind: 'private', image: null, members: [7, 8], messages: ABOUT_THE_FAIR },
  { id: 13, name: 'Salaries', kind: 'private', image: null, members: [], messages: [] },
];
