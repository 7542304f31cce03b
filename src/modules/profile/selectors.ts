import { createSelector } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { subdomainSelector } from '@/modules/authentication/selectors/session';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { customizationSelectorFormatted } from '@/modules/customization/selectors';
import { currentEnvSelector } from '@/modules/environment/selectors';
import type { FirstState, RootState } from '@/store/current';
import { USER_ROLE } from './constants';
import { INITIAL_STATE } from './reducer';
import type { Certificate } from './types';
import { pickUserFields } from './userFields';

const profileSelector = (state: FirstState) => state.profile;

/** Null until a profile was stored. */
export const userIdSelector = (state: FirstState) => state.profile.id ?? null;

export const usernameSelector = (state: FirstState): string => state.profile.username ?? '';

/** The first name, else the name that the user signs in with. */
export const userFirstnameSelector = ({ profile }: FirstState): string => profile.firstname || profile.username || '';

export const userOriginalFirstNameSelector = (state: FirstState): string => state.profile.firstname ?? '';

export const userOriginalLastNameSelector = (state: FirstState): string => state.profile.lastname ?? '';

export const userDisplayNameSelector = ({ profile: { firstname, lastname, username } }: FirstState): string =>
  firstname && lastname ? `${firstname} ${lastname}` : (username ?? '');

export const userSelector = createSelector(profileSelector, (profile) => ({
  ...pickUserFields(profile),
  displayName: profile.displayName,
  username: profile.username,
  img: profile.img,
  id: profile.id,
  idrole: profile.idrole,
  roleName: profile.roleName,
  roleNewName: profile.roleNewName,
}));

export const useCurrentUser = () => useSelector(userSelector);

export const partnerIdSelector = (state: FirstState) => state.profile.partnerId || null;

/** Of the user, by name; the empty text where there is none. */
export const timeZoneSelector = (state: FirstState): string => state.profile.timezone ?? '';

const NONE: never[] = [];

/** Those that the user may choose from. */
export const timeZonesSelector = (state: FirstState): string[] => state.profile.timeZones ?? NONE;

export const companyWantsToUsePdfJSSelector = (state: FirstState): boolean =>
  state.profile.companyWantsToUsePdfJS ?? false;

export const customUserInfoFieldSelector = (state: FirstState) => state.profile.customfields ?? NONE;

/** When a profile was stored last. */
export const lastFetchDateSelector = (state: FirstState) => state.profile.lastFetchDate;

export const actionsHistorySelector = (state: FirstState) => state.profile.actionshistory;

// What the user has reached.

export const certificatesSelector = (state: FirstState) => state.profile.certificates ?? undefined;

export const certificateSelector = (state: FirstState, id: unknown): Certificate | null =>
  state.profile.certificates?.find((certificate) => certificate.id === id) ?? null;

export const groupsSelector = (state: FirstState) => state.profile.groups;

export const statisticsSelector = (state: FirstState) => state.profile.statistics;

export const shouldDisplayPathsSelector = (state: FirstState): boolean =>
  (statisticsSelector(state)?.nbTotalPaths ?? 0) > 0;

export const numberOfPendingEvaluationsSelector = ({ evaluations }: RootState): number => evaluations.list.length;

export const objectivesSelector = (state: FirstState) => state.profile.objectives ?? undefined;

export const hasObjectivesSelector = (state: FirstState): boolean | undefined => {
  const objectives = objectivesSelector(state);
  return objectives && objectives.nbTotal > 0;
};

/** What the company writes above its users' objectives. */
export const objectivesInstructionsSelector = settingGenerator('objectives', 'objectives_instructions');

export const documentsSelector = (state: FirstState) => state.profile.documents ?? undefined;

export const isDomoscioUserSelector = (state: FirstState): boolean =>
  Boolean(state.profile.domoscioStudentId && settingGenerator('domoscio', 'client_id')(state));

// Roles.

const hasRole = (role: string) => (state: FirstState) => state.profile.roleName === role;

/** As analytics are told it. */
export const roleSelector = (state: FirstState): string => state.profile.roleNewName ?? '';

export const isLearnerSelector = ({ profile: { roles } }: FirstState): boolean => !roles || roles.isLearner === true;

export const isAdminSelector = (state: FirstState): boolean =>
  hasRole(USER_ROLE.ROLE_ADMIN)(state) || Boolean(state.profile.roles?.isAdmin);

export const isGroupManagerSelector = hasRole(USER_ROLE.ROLE_GROUP_MANAGER);

export const isAdminPartnerSelector = hasRole(USER_ROLE.ROLE_ADMIN_PARTNER);

export const isDesignerSelector = hasRole(USER_ROLE.ROLE_DESIGNER);

// Cookies and analytics.

/** Whether the user still has to be asked about cookies. */
export const askUserAnalyticsPermissionsSelector = ({ profile }: FirstState): boolean =>
  Boolean(profile.id) && !profile.userCookiesPreferences;

/** Allowed until the user says no. */
export const shouldUseAnalyticsSelector = ({ profile: { userCookiesPreferences } }: FirstState): boolean =>
  !userCookiesPreferences || Boolean(userCookiesPreferences.pendo);

export const userFunctionalCookiesSelector = ({ profile }: FirstState): boolean => {
  const functional = profile.userCookiesPreferences?.functional;
  return functional === true || functional === 1;
};

export const userAnalyticsSelector = (state: FirstState) => state.profile.analytics ?? INITIAL_STATE.analytics;

/** What analytics and crash reports are told of the user. */
export const userInfoForAnalyticsSettingsSelector = createSelector(
  userIdSelector,
  userAnalyticsSelector,
  usernameSelector,
  subdomainSelector,
  roleSelector,
  currentEnvSelector,
  customizationSelectorFormatted,
  (userId, analyticsData, username, subdomain, role, { ENV }, customization) => ({
    userId,
    analyticsData,
    username,
    subdomain,
    role,
    environment: ENV,
    sprintActivated: customization.sprintActivated,
    catalogActivated: customization.catalogActivated,
    communityActivated: customization.communityActivated,
  }),
);
