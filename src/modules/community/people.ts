import { t } from '@/i18n/i18n';
import { toPair } from '@/utils/query';
import type { CommunityState, MemberReference, MemberRow, ReceivedId } from './types';

const ROLES: Record<number, string | undefined> = {
  1: 'admin_company',
  2: 'user_company',
  5: 'trainer',
  6: 'accountant',
  7: 'admin_partner',
  8: 'community_manager',
  9: 'admin_group',
  10: 'anonymous',
  11: 'session_moderator',
};

export const getRoleNameById = (roleId: number | undefined): string => ROLES[roleId ?? 0] ?? 'user_company';

/** In the user's language. */
export const getRoleTitle = (roleId: number | undefined): string =>
  t(`roles.${getRoleNameById(roleId)}`, { defaultValue: '' });

/** Somebody as lists show them. */
export interface ListedPerson {
  userId: number;
  firstname: string;
  lastname: string;
  picture: string;
  displayName: string;
  /** In the user's language. */
  roleName: string;
}

export const toListedPerson = (
  userId: number,
  { firstname, lastname, picture, displayName, idrole }: MemberRow,
): ListedPerson => ({
  userId,
  firstname,
  lastname,
  picture,
  displayName,
  roleName: getRoleTitle(idrole),
});

/** In the order of the list, without those that nobody knows. */
export const getMembers = (list: MemberReference[] | undefined, rows: CommunityState['members']): ListedPerson[] =>
  (list ?? []).flatMap(({ userId }) => {
    const row = rows[userId];
    return row ? [toListedPerson(userId, row)] : [];
  });

export const buildUsersQueryParams = ({
  search,
  lastShownId,
}: {
  search?: string;
  lastShownId?: ReceivedId | null;
}): string =>
  [
    ...(search ? [`&${toPair('search', search)}`] : []),
    ...(lastShownId === null || lastShownId === undefined ? [] : [`&${toPair('lastShownUser', lastShownId)}`]),
  ].join('');
