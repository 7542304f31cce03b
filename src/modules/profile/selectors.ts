import { createSelector } from '@reduxjs/toolkit';
import { subdomainSelector } from '@/modules/authentication/selectors/session';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { customizationSelectorFormatted } from '@/modules/customization/selectors';
import { currentEnvSelector } from '@/modules/environment/selectors';
import type { RootState } from '@/store/current';
import { USER_ROLE } from './constants';
import { INITIAL_STATE } from './reducer';
import type { Certificate } from './types';

export const profileSelector = (state: RootState) => state.profile;

/** Null until a profile was stored. */
export const userIdSelector = (state: RootState) => state.profile.id ?? null;

export const usernameSelector = (state: RootState): string => state.profile.username ?? '';

/** The first name, else the name that the user signs in with. */
export const userFirstnameSelector = ({ profile }: RootState): string => profile.firstname || profile.username || '';

export const userOriginalFirstNameSelector = (state: RootState): string => state.profile.firstname ?? '';

export const userOriginalLastNameSelector = (state: RootState): string => state.profile.lastname ?? '';

export const userDisplayNameSelector = ({ profile: { firstname, lastname, username } }: RootState): string =>
  firstname && lastname ? `${firstname} ${lastname}` : (username ?? '');

export const userSelector = createSelector(profileSelector, (profile) => ({
  displayName: profile.displayName,
  username: profile.username,
  firstname: profile.firstname,
  lastname: profile.lastname,
  img: profile.img,
  id: profile.id,
  description: profile.description,
  timezone: profile.timezone,
  email: profile.email,
  phonenumber: profile.phonenumber,
  idrole: profile.idrole,
  roleName: profile.roleName,
  roleNewName: profile.roleNewName,
}));

export const partnerIdSelector = (state: RootState) => state.profile.partnerId || null;

/** Of the user, by name; the empty text where there is none. */
export const timeZoneSelector = (state: RootState): string => state.profile.timezone ?? '';

const NONE: never[] = [];

/** Those that the user may choose from. */
export const timeZonesSelector = (state: RootState): string[] => state.profile.timeZones ?? NONE;

export const companyWantsToUsePdfJSSelector = (state: RootState): boolean =>
  state.profile.companyWantsToUsePdfJS ?? false;

export const customUserInfoFieldSelector = (state: RootState) => state.profile.customfields ?? NONE;

/** When a profile was stored last. */
export const lastFetchDateSelector = (state: RootState) => state.profile.lastFetchDate;

export const actionsHistorySelector = (state: RootState) => state.profile.actionshistory;

// What the user has reached.

export const certificatesSelector = (state: RootState) => state.profile.certificates ?? undefined;

export const certificateSelector = (state: RootState, id: unknown): Certificate | null =>
  state.profile.certificates?.find((certificate) => certificate.id === id) ?? null;

export const groupsSelector = (state: RootState) => state.profile.groups;

export const statisticsSelector = (state: RootState) => state.profile.statistics;

export const shouldDisplayPathsSelector = (state: RootState): boolean =>
  (statisticsSelector(state)?.nbTotalPaths ?? 0) > 0;

export const numberOfPendingEvaluationsSelector = ({ evaluations }: RootState): number => evaluations.list.length;

export const objectivesSelector = (state: RootState) => state.profile.objectives ?? undefined;

export const hasObjectivesSelector = (state: RootState): boolean | undefined => {
  const objectives = objectivesSelector(state);
  return objectives && objectives.nbTotal > 0;
};

/** What the company writes above its users' objectives. */
export const objectivesInstructionsSelector = settingGenerator('objectives', 'objectives_instructions');

export const documentsSelector = (state: RootState) => state.profile.documents ?? undefined;

export const isDomoscioUserSelector = (state: RootState): boolean =>
  Boolean(state.profile.domoscioStudentId && settingGenerator('domoscio', 'client_id')(state));

// Roles.

const hasRole = (role: string) => (state: RootState) => state.profile.roleName === role;

/** As analytics are told it. */
export const roleSelector = (state: RootState): string => state.profile.roleNewName ?? '';

export const isLearnerSelector = ({ profile: { roles } }: RootState): boolean => !roles || roles.isLearner === true;

export const isAdminSelector = (state: RootState): boolean =>
  hasRole(USER_ROLE.ROLE_ADMIN)(state) || Boolean(state.profile.roles?.isAdmin);

export const isGroupManagerSelector = hasRole(USER_ROLE.ROLE_GROUP_MANAGER);

export const isAdminPartnerSelector = hasRole(USER_ROLE.ROLE_ADMIN_PARTNER);

export const isDesignerSelector = hasRole(USER_ROLE.ROLE_DESIGNER);

// Cookies and analytics.

/** Whether the user still has to be asked about cookies. */
export const askUserAnalyticsPermissionsSelector = ({ profile }: RootState): boolean =>
  Boolean(profile.id) && !profile.userCookiesPreferences;

/** Allowed until the user says no. */
export const shouldUseAnalyticsSelector = ({ profile: { userCookiesPreferences } }: RootState): boolean =>
  !userCookiesPreferences || Boolean(userCookiesPreferences.pendo);

export const userFunctionalCookiesSelector = ({ profile }: RootState): boolean => {
  const functional = profile.userCookiesPreferences?.functional;
  return functional === true || functional === 1;
};

export const userAnalyticsSelector = (state: RootState) => state.profile.analytics ?? INITIAL_STATE.analytics;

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
