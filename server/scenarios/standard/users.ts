import type { User } from '../types';

/** Signs in to each company, and has not done anything there yet. */
export const LEARNER: User = {
  id: 7,
  username: 'learner',
  password: 'learner-1',
  role: 'user_company',
  locale: 'en-US',
  actionHistory: {},
  favorites: [],
  steps: [],
};
