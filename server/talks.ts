import { clockIn } from './dates';
import { refusal } from './platform';
import type { Board, Company, Message, Talk, User } from './scenarios/types';
import type { Caller } from './sessions';

const isOpen = ({ kind }: Talk): boolean => kind === 'board' || kind === 'public';

/** Those that the user may read in. */
export const talksOf = ({ company, user }: Caller): Talk[] =>
  company.talks.filter((talk) => isOpen(talk) || talk.members.includes(user.id));

/** For a new user or talk: a course is sent to either by its id alone. */
export const findFreeId = ({ users, talks }: Company): number =>
  Math.max(0, ...[...users, ...talks].map(({ id }) => id)) + 1;

export function findTalk(caller: Caller, id: number): Talk {
  const talk = talksOf(caller).find((candidate) => candidate.id === id);
  if (!talk) throw refusal(404, 'The user is not in the talk');
  return talk;
}

/** With the talk that it stands in. */
export function findMessage(caller: Caller, id: number): { talk: Talk; message: Message } {
  for (const talk of talksOf(caller)) {
    const message = talk.messages.find((candidate) => candidate.id === id);
    if (message) return { talk, message };
  }
  throw refusal(404, 'No such message');
}

export const membersOf = ({ users }: Company, talk: Talk): User[] =>
  isOpen(talk) ? users : users.filter(({ id }) => talk.members.includes(id));

export const manages = ({ id, role }: User, talk: Talk): boolean =>
  role === 'community_manager' || Boolean(talk.admins?.includes(id));

export const mayWrite = (user: User, talk: Talk): boolean => !talk.isAnnouncing || manages(user, talk);

/** The one between these people, begun now if need be. */
export function findDirectTalk(company: Company, members: [number, number]): Talk {
  const former = company.talks.find(
    (talk) => talk.kind === 'direct' && members.every((id) => talk.members.includes(id)),
  );
  if (former) return former;
  const board = company.boards.find(({ entityId }) => entityId === 5);
  const begun: Talk = {
    id: findFreeId(company),
    name: '',
    kind: 'direct',
    boardId: board?.id ?? 0,
    image: null,
    members,
    begun: clockIn('UTC'),
    messages: [],
    lastRead: {},
  };
  company.talks.push(begun);
  return begun;
}

/** What somebody writes has been read by them. */
export function addMessage(
  company: Company,
  talk: Talk,
  { userId, ...fields }: Pick<Message, 'userId' | 'content'> & Partial<Message>,
): Message {
  const ids = company.talks.flatMap(({ messages }) => messages.map(({ id }) => id));
  const message: Message = {
    id: ids.reduce((highest, id) => Math.max(highest, id), 0) + 1,
    userId,
    date: clockIn('UTC'),
    ...fields,
  };
  talk.messages.push(message);
  talk.lastRead[userId] = message.id;
  return message;
}

export const lastReadBy = ({ id }: User, { lastRead, lastReadByOthers = 0 }: Talk): number =>
  lastRead[id] ?? lastReadByOthers;

/** The mark never goes back. */
export function markRead(user: User, talk: Talk, messageId = talk.messages.at(-1)?.id ?? 0): void {
  talk.lastRead[user.id] = Math.max(lastReadBy(user, talk), messageId);
}

/** Answers do not count. */
export const countUnread = (user: User, talk: Talk): number =>
  talk.messages.filter(({ id, userId, answeredId }) => !answeredId && userId !== user.id && id > lastReadBy(user, talk))
    .length;

type Place = 'entity' | 'board' | 'talk';

export const isMuted = ({ muted }: User, place: Place, id: number): boolean => muted.includes(`${place}/${id}`);

/** A place, what is in it, and what it is in. */
function placesAround({ company }: Caller, place: Place, id: number) {
  const talk = place === 'talk' ? company.talks.find((candidate) => candidate.id === id) : undefined;
  const boardId = place === 'board' ? id : talk?.boardId;
  const isInside = (board: Board) => (place === 'entity' ? board.entityId === id : board.id === boardId);
  const boards = company.boards.filter(isInside);
  const talks = company.talks.filter((candidate) => boards.some((board) => board.id === candidate.boardId));
  const inside = {
    entity: [...boards.map((board) => `board/${board.id}`), ...talks.map((candidate) => `talk/${candidate.id}`)],
    board: talks.map((candidate) => `talk/${candidate.id}`),
    talk: [],
  }[place];
  const entities = boards.map((board) => `entity/${board.entityId}`);
  const outside = { entity: [], board: entities, talk: [`board/${boardId}`, ...entities] }[place];
  return { own: `${place}/${id}`, inside, outside };
}

/** Muting goes down, and hearing again goes both ways. */
export function mute(caller: Caller, place: Place, id: number, isMute: boolean): void {
  const { own, inside, outside } = placesAround(caller, place, id);
  const changed = new Set([own, ...inside, ...(isMute ? [] : outside)]);
  const others = caller.user.muted.filter((name) => !changed.has(name));
  caller.user.muted = isMute ? [...others, ...changed] : others;
}
