import type { MemberAnswer, MembersAnswer, UsersAnswer } from '../answers';
import type { CommunityState, MemberReference, MemberRow } from '../types';

export interface Members {
  membersList: MemberReference[];
  membersItems: Record<string, MemberRow>;
  adminsList: MemberReference[];
  adminsItems: Record<string, MemberRow>;
}

export const formatMember = ({ idrole, firstname, lastname, picture, displayName }: MemberAnswer): MemberRow => ({
  idrole,
  firstname: firstname ?? '',
  lastname: lastname ?? '',
  picture: picture ?? '',
  displayName,
});

const toReferences = (answers: MemberAnswer[]): MemberReference[] => answers.map(({ id }) => ({ userId: Number(id) }));

const toRows = (answers: MemberAnswer[]): Record<string, MemberRow> =>
  Object.fromEntries(answers.map((answer) => [Number(answer.id), formatMember(answer)]));

export function formatMembersList(answer: MembersAnswer | null | undefined): Members {
  const known = (answer?.membersList ?? []).filter(({ id }) => id);
  const members = known.filter(({ isAdmin }) => !isAdmin);
  const admins = known.filter(({ isAdmin }) => isAdmin);
  return {
    membersList: toReferences(members),
    membersItems: toRows(members),
    adminsList: toReferences(admins),
    adminsItems: toRows(admins),
  };
}

export function formatUsers(answer: UsersAnswer | null | undefined): CommunityState['users'] {
  if (!answer?.availableUsers) return { list: [], lastShownUser: null };
  const known = answer.availableUsers.filter(({ id }) => id);
  return {
    list: known.map((user) => ({ ...formatMember(user), userId: Number(user.userId) })),
    lastShownUser: answer.lastShownUser ?? null,
  };
}
