import { createUser } from './createUser';
import { pictureOf } from './standard/categories';
import { createTalk } from './standard/talks';
import type { DemoData, Message, Talk, User } from './types';
import { withAcme } from './withAcme';

const FIRST_COLLEAGUE = 101;
const LEARNER = 7;
const DISCREET = 10;

const range = (length: number): number[] => Array.from({ length }, (_, index) => index);

/** Nobody else has "mar" in a name. */
const NAMED: Record<number, [firstname: string, lastname: string]> = {
  123: ['Márta', 'Kiss'],
  124: ['Omar', 'Diallo'],
  125: ['Marek', 'Novak'],
};
const FIRSTNAMES = ['Ada', 'Ben', 'Clio', 'Dan', 'Eva', 'Finn', 'Gita', 'Hugo', 'Ines'];
const LASTNAMES = ['Berg', 'Costa', 'Dubois', 'Ek', 'Fontana'];

const COLLEAGUES: User[] = range(45).map((index) => {
  const id = FIRST_COLLEAGUE + index;
  const [firstname, lastname] = NAMED[id] ?? [FIRSTNAMES[index % 9] ?? '', LASTNAMES[Math.floor(index / 9)] ?? ''];
  const username = `colleague-${id}`;
  return createUser({
    id,
    username,
    password: `${username}-1`,
    firstname,
    lastname,
    email: `${username}@post.example`,
  });
});

/** Each an hour after the one before, by three people in turn. `room` is how many ids the talk has for them. */
export const chat = (talkId: number, length: number, { room = 1000, year = 2026 } = {}): Message[] =>
  range(length).map((index) => ({
    id: talkId * room + index + 1,
    userId: [DISCREET, FIRST_COLLEAGUE, FIRST_COLLEAGUE + 1][index % 3] ?? DISCREET,
    content: `<p>Message ${index + 1}</p>`,
    date: new Date(Date.UTC(year, 3, 1, 6 + index)).toISOString().slice(0, 19).replace('T', ' '),
  }));

const withPictures = (talk: Talk): Talk => ({
  ...talk,
  messages: talk.messages.map((message) => ({
    ...message,
    files: [{ id: message.id, type: 'image', path: pictureOf('team') }],
  })),
});

/** To the newest message, each a minute after the one before. */
const answer = (messages: Message[], length: number): Message[] =>
  range(length).map((index) => ({
    id: (messages.at(-1)?.id ?? 0) + 100 + index,
    userId: index % 2 ? DISCREET : FIRST_COLLEAGUE,
    content: `<p>Reply ${index + 1}</p>`,
    date: new Date(Date.UTC(2026, 4, 1, 6, index)).toISOString().slice(0, 19).replace('T', ' '),
    answeredId: messages.at(-1)?.id,
  }));

/** Of a talk in which the learner has so many to read. */
function withUnread(talk: Talk, length: number, unread: number): Talk {
  const messages = chat(talk.id, length);
  return {
    ...talk,
    messages,
    lastRead: { [LEARNER]: messages.at(-unread - 1)?.id ?? 0 },
    lastReadByOthers: messages.at(-1)?.id,
  };
}

/** 501 to 525, each active later than the one before. */
const DIRECT: Talk[] = range(25).map((index) => {
  const id = 501 + index;
  const userId = FIRST_COLLEAGUE + index;
  const date = `2026-05-${String(index + 1).padStart(2, '0')} 09:00:00`;
  return createTalk({
    id,
    name: '',
    kind: 'direct',
    boardId: 209,
    members: [LEARNER, userId],
    begun: date,
    messages: [{ id: id * 1000 + 1, userId, content: '<p>Hello!</p>', date }],
  });
});

function toTalkative(talk: Talk): Talk {
  if (talk.id === 31) return withUnread(talk, 120, 35);
  if (talk.id === 34) return withPictures(withUnread(talk, 2000, 1998));
  if (talk.id !== 32) return talk;
  const carPool = withUnread(talk, 40, 20);
  return { ...carPool, messages: [...carPool.messages, ...answer(carPool.messages, 45)] };
}

/** A company that talks a lot. */
export const talks = (): DemoData =>
  withAcme((acme) => ({
    ...acme,
    users: [...acme.users, ...COLLEAGUES],
    talks: [...acme.talks.map(toTalkative), ...DIRECT],
  }));
