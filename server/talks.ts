import type { Company, Talk } from './scenarios/types';
import type { Caller } from './sessions';

const isOpen = ({ kind }: Talk): boolean => kind === 'board' || kind === 'public';

/** Those that the user may read and write in. */
export const talksOf = ({ company, user }: Caller): Talk[] =>
  company.talks.filter((talk) => isOpen(talk) || talk.members.includes(user.id));

/** For a new user or talk: a course is sent to either by its id alone. */
export const findFreeId = ({ users, talks }: Company): number =>
  Math.max(0, ...[...users, ...talks].map(({ id }) => id)) + 1;
