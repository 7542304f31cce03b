import { createUser } from '../createUser';
import type { User } from '../types';

const lea = createUser({
  id: 7,
  username: 'learner',
  password: 'learner-1',
  firstname: 'Lea',
  lastname: 'Moreau',
  email: 'lea.moreau@post.example',
});

/** Signs in to each company, and has not done anything there yet. */
export const LEARNER: User = {
  ...lea,
  profile: {
    ...lea.profile,
    phonenumber: '+33 1 99 00 12 34',
    description: 'Plans the spring fair, and reads on the train.',
    firstAccess: '2024-01-15 08:30:00',
  },
};

export const SUSPENDED: User = {
  ...createUser({
    id: 9,
    username: 'suspended',
    password: 'suspended-1',
    firstname: 'Sara',
    lastname: 'Okafor',
    email: 'sara.okafor@post.example',
  }),
  refusal: 'user_suspended',
};
