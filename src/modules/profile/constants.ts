/*
 * Holds the names of the profile's loading and error flags, a lookup that completes partial flag
 * names, and the platform's role identifiers. Both `FLAGS` and `USER_ROLE` are plain constant
 * maps, while `PARTIAL_FLAGS` is reached through `getFlag`.
 */
import type { FlagName } from '@/modules/flags/types';

/**
 * A key and its value can differ: `FETCH_TOKEN_OPEN_CERTIFICATE` stands for a name that ends in
 * `_LOADING`. Refer to the key rather than composing the string.
 */
export const FLAGS = {
  FETCH_PROFILE_LOADING: '@tarvion/profile/FETCH_PROFILE_LOADING',
  FETCH_PROFILE_ERROR: '@tarvion/profile/FETCH_PROFILE_ERROR',
  FETCH_COMPANY_LANGUAGES_LOADING: '@tarvion/profile/FETCH_COMPANY_LANGUAGES_LOADING',
  FETCH_COMPANY_LANGUAGES_ERROR: '@tarvion/profile/FETCH_COMPANY_LANGUAGES_ERROR',
  UPDATE_USER_LOADING: '@tarvion/profile/UPDATE_USER_LOADING',
  UPDATE_USER_ERROR: '@tarvion/profile/UPDATE_USER_ERROR',
  UPDATE_PASSWORD_LOADING: '@tarvion/profile/UPDATE_PASSWORD_LOADING',
  /** A change of the password has had no answer: it may have gone through. */
  UPDATE_PASSWORD_ERROR: '@tarvion/profile/UPDATE_PASSWORD_ERROR',
  USER_COOKIES_PREFERENCES_LOADING: '@tarvion/profile/USER_COOKIES_PREFERENCES_LOADING',
  FETCH_USER_COOKIES_PREFERENCES_LOADING: '@tarvion/profile/FETCH_USER_COOKIES_PREFERENCES_LOADING',
  FETCH_TOKEN_OPEN_CERTIFICATE: '@tarvion/profile/FETCH_TOKEN_OPEN_CERTIFICATE_LOADING',
} as const;

/** Flags whose names `getFlag` completes. */
const PARTIAL_FLAGS = {
  LOADING_REQUEST_ACCOUNT_DELETION: 'profile/REQUEST_ACCOUNT_DELETION_LOADING',
} as const;

/**
 * Looks at own keys, so an inherited name such as `toString` isn't taken for a flag.
 */
const isPartialFlag = (name: string): name is keyof typeof PARTIAL_FLAGS => Object.hasOwn(PARTIAL_FLAGS, name);

/**
 * The narrow overload must stay first: TypeScript takes the first that fits, which spares callers
 * with a known key the check for null.
 */
export function getFlag(name: keyof typeof PARTIAL_FLAGS): FlagName;
export function getFlag(name: string): FlagName | null;
export function getFlag(name: string): FlagName | null {
  return isPartialFlag(name) ? `profile/${PARTIAL_FLAGS[name]}` : null;
}

/**
 * The values can't be derived from the keys: a learner is `user_company`, a designer `trainer`.
 */
export const USER_ROLE = {
  ROLE_ADMIN: 'admin_company',
  ROLE_LEARNER: 'user_company',
  ROLE_SUPERADMIN: 'superadmin',
  ROLE_NOAUTH: 'noauth',
  ROLE_DESIGNER: 'trainer',
  ROLE_ADMIN_PARTNER: 'admin_partner',
  ROLE_COMMUNITY_MANAGER: 'community_manager',
  ROLE_GROUP_MANAGER: 'admin_group',
  ROLE_LEARNER_ANONYMOUS: 'anonymous',
  ROLE_SESSION_FACILITATOR: 'session_moderator',
  ROLE_AUTHOR: 'author',
} as const;
