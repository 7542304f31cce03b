import { createSelector } from '@reduxjs/toolkit';
import { t } from '@/i18n/i18n';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { createFlagSelector } from '@/modules/flags/selectors';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import type { RootState } from '@/store/current';
import { FLAGS } from './constants';
import { isDirectMessage } from './directTalks';
import { getMembers, toListedPerson } from './people';
import { talkSelector } from './placeSelectors';
import type { ReceivedId } from './types';

interface OfTalk {
  talkId: number;
}

export const membersSelector = ({ community }: RootState) => community.members;

export const adminsSelector = ({ community }: RootState) => community.admins;

/** Those who were found to begin a direct talk with. */
export const usersSelector = ({ community }: RootState) => community.users;

export const lastShownUserSelector = (state: RootState) => usersSelector(state).lastShownUser;

/** In milliseconds; null until the members were fetched. */
export const membersListLastFetchDateSelector = (state: RootState, talkId: number) =>
  talkSelector(state, talkId)?.members?.lastFetchDate ?? null;

/** Without the admins. */
export const membersListSelector = createSelector(
  (state: RootState, { talkId }: OfTalk) => talkSelector(state, talkId)?.members?.membersList,
  membersSelector,
  currentLocaleSelector,
  (list, rows) => getMembers(list, rows),
);

export const adminsListSelector = createSelector(
  (state: RootState, { talkId }: OfTalk) => talkSelector(state, talkId)?.admins?.adminsList,
  adminsSelector,
  currentLocaleSelector,
  (list, rows) => getMembers(list, rows),
);

export const usersListSelector = createSelector(usersSelector, currentLocaleSelector, ({ list }) =>
  list.map((user) => toListedPerson(user.userId, user)),
);

const loadedSearchSelector = createFlagSelector<string | null>(FLAGS.USERS_SEARCH_LOADED, null);

/** What the list of users answers, which is empty for all users. Null as long as there is no answer. */
export const answeredSearchSelector = (state: RootState): string | null =>
  loadedSearchSelector(state) ?? (usersSelector(state).list.length > 0 ? '' : null);

const hasDirectMessagesSelector = settingGenerator('communication', 'communitydirectmessagesaccess');

/** From where the user is. */
export const canSendDirectMessageSelector = (state: RootState, entityId: ReceivedId): boolean =>
  !isDirectMessage(entityId) && Boolean(hasDirectMessagesSelector(state));

export const isDefaultBoardSelector = (state: RootState, talkId: number) =>
  talkSelector(state, talkId)?.isBoard === true;

export const isPrivateTalkSelector = (state: RootState, talkId: number) =>
  talkSelector(state, talkId)?.isPrivateTalk === true;

export const isPublicTalkSelector = (state: RootState, talkId: number) =>
  talkSelector(state, talkId)?.isPrivateTalk === false;

/** Of the list of those who are in the talk. */
export const membersListTitleGenerator =
  () =>
  (state: RootState, { talkId, entityId }: OfTalk & { entityId: ReceivedId }): string => {
    if (isDirectMessage(entityId)) return t('members_list_title.direct_message');
    if (isDefaultBoardSelector(state, talkId)) return t('members_list_title.board');
    if (isPrivateTalkSelector(state, talkId)) return t('members_list_title.private_talk');
    if (isPublicTalkSelector(state, talkId)) return t('members_list_title.public_talk');
    return t('members_list_title.default');
  };
