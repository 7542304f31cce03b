import type { User } from './scenarios/types';

/** What people are in their company. The app knows the numbers. */
const ROLES: Record<string, { idrole: number; roleNewName: string }> = {
  user_company: { idrole: 3, roleNewName: 'learner' },
  trainer: { idrole: 5, roleNewName: 'trainer' },
  admin_group: { idrole: 9, roleNewName: 'group_manager' },
  community_manager: { idrole: 8, roleNewName: 'community_manager' },
};

export const roleOf = ({ role }: User) => ROLES[role];
