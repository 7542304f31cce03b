import { createMemory } from './standard/memorisation';
import { UNDERGROUND } from './standard/underground';
import type { DemoData, Objective, Path, User } from './types';
import { withAcme } from './withAcme';

const LEARNER = 7;
/** Is done with by everybody. */
const WELCOME = 147;

const READY: Objective = {
  id: 45,
  title: 'Ready for the ride',
  image: null,
  rule: 'finished',
  covers: [{ type: 'training', id: UNDERGROUND.id }],
  points: 40,
  startsIn: -1,
  endsIn: 30,
};

const WAY_TO_WORK: Path = {
  id: 21,
  title: 'The way to work',
  type: 'elearning',
  image: null,
  courses: [WELCOME, UNDERGROUND.id],
};

const withADayAhead = (user: User): User => ({
  ...user,
  paths: [WAY_TO_WORK.id, ...user.paths],
  objectives: { ...user.objectives, [READY.id]: 0 },
  memorisation: createMemory(),
});

/** One learner has something of everything to do. */
export const day = (): DemoData =>
  withAcme((acme) => ({
    ...acme,
    objectives: [...(acme.objectives ?? []), READY],
    paths: [...acme.paths, WAY_TO_WORK],
    users: acme.users.map((user) => (user.id === LEARNER ? withADayAhead(user) : user)),
  }));
