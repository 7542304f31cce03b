import { standard } from './standard';
import { createMemory } from './standard/memorisation';
import { UNDERGROUND } from './standard/underground';
import type { DemoData, Objective, Path, User } from './types';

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
export function day(): DemoData {
  const { companies } = standard();
  return {
    companies: companies.map((company) =>
      company.subdomain === 'acme'
        ? {
            ...company,
            objectives: [...(company.objectives ?? []), READY],
            paths: [...company.paths, WAY_TO_WORK],
            users: company.users.map((user) => (user.id === LEARNER ? withADayAhead(user) : user)),
          }
        : company,
    ),
  };
}
