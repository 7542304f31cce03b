/*
 * Defines the Redux actions that ask for, change and store the user's profile, along with its
 * picture, custom fields, password and cookie choices. Most creators wrap their argument in a
 * payload object under a fixed name, which handlers must read by that exact name. `storeProfile`
 * differs: its payload is the profile itself, brought to a fixed set of keys by `pickFields`.
 * Nothing is fetched or saved here; an action has an effect through whatever listens for its type.
 */
import { createAction } from '@reduxjs/toolkit';
import type { UploadFile } from '@/modules/media/types';
import type { CookiePreferences, PasswordForm, Profile, UpdatedUser, UserCustomFields, UserForm } from './types';

/** All that the store keeps of a profile. What a new one lacks, it must not keep of the former. */
const ABSENT: Record<keyof Profile, undefined> = {
  id: undefined,
  partnerId: undefined,
  displayName: undefined,
  username: undefined,
  firstname: undefined,
  lastname: undefined,
  img: undefined,
  certificates: undefined,
  groups: undefined,
  statistics: undefined,
  roles: undefined,
  objectives: undefined,
  documents: undefined,
  timezone: undefined,
  description: undefined,
  phonenumber: undefined,
  email: undefined,
  timeZones: undefined,
  idrole: undefined,
  roleName: undefined,
  roleNewName: undefined,
  firstAccess: undefined,
  analytics: undefined,
  hasTrainingsToBoost: undefined,
  companyWantsToUsePdfJS: undefined,
  userCookiesPreferences: undefined,
  domoscioStudentId: undefined,
};

/**
 * Returns an object with exactly the keys of `ABSENT`. From `{ id: 5, appType: 'x' }` it keeps
 * `id: 5`, drops `appType` and sets the remaining keys to undefined, so that merging the result
 * over an earlier profile also overwrites what the new one lacks.
 */
function pickFields(profile: Profile): Profile {
  // The type check doesn't stop extra keys on an object built elsewhere: the result of
  // `formatProfile` also carries `notificationsCount` and `appType`, for instance. They are
  // dropped here.
  const known = Object.entries(profile).filter(([name]) => Object.hasOwn(ABSENT, name));
  // The known values must come after `ABSENT`; the other way round would blank the whole profile.
  return { ...ABSENT, ...Object.fromEntries(known) };
}

export const fetchProfile = createAction('@tarvion/profile/fetch');

export const refreshProfile = createAction('@tarvion/profile/refresh');

export const storeProfile = createAction('@tarvion/profile/store', (profile: Profile) => ({
  payload: pickFields(profile),
}));

/** `image` is the picked file. */
export const updateProfileImage = createAction('@tarvion/profile/update-profile-image', (image: UploadFile) => ({
  payload: { image },
}));

/**
 * Carries the picture alone, without the undefined keys that `storeProfile` adds for other fields.
 */
export const storeProfileImage = createAction('@tarvion/profile/store-profile-image', (img: string | null) => ({
  payload: { img },
}));

export const removeImageCache = createAction('@tarvion/profile/remove-images-cache', () => ({ payload: {} }));

/** Asks for the company's terms of use again. */
export const refreshTerms = createAction('@tarvion/profile/refresh-terms', () => ({ payload: {} }));

export const updateLastLoginDate = createAction('@tarvion/profile/update-last-login-date', () => ({ payload: {} }));

/** Tells the platform that the notifications have been seen. */
export const updateDateOfLastSeenScreen = createAction('@tarvion/profile/update-date-of-last-seen-screen', () => ({
  payload: {},
}));

export const requestAccountDeletion = createAction('@tarvion/profile/request-account-deletion', () => ({
  payload: {},
}));

/** Asks for the custom fields of the account, and for the languages. */
export const fetchCustomUserInfo = createAction('@tarvion/profile/fetch-custom-user-information', () => ({
  payload: {},
}));

export const storeCustomFields = createAction(
  '@tarvion/profile/store-custom-fields',
  (customfields: UserCustomFields) => ({ payload: { customfields } }),
);

export const updateUser = createAction('@tarvion/profile/update-user-profile', (form: UserForm) => ({
  payload: { form },
}));

/**
 * Takes the shape that `formatUpdatedUser` builds from the answer and the form, not the raw form
 * that `updateUser` carries.
 */
export const storeUpdatedUser = createAction('@tarvion/profile/store-updated-user', (user: UpdatedUser) => ({
  payload: { user },
}));

export const updatePassword = createAction('@tarvion/profile/update-password', (form: PasswordForm) => ({
  payload: { form },
}));

export const updateUserCookiePreferences = createAction(
  '@tarvion/profile/update-user-cookie-preferences',
  (cookiesList: CookiePreferences) => ({ payload: { cookiesList } }),
);

export const getCurrentUserCookiesPreferences = createAction('@tarvion/profile/get-current-user-cookie-preferences');

/**
 * Has the same payload as `updateUserCookiePreferences`, so the type string alone tells the two
 * apart.
 */
export const storeUserCookiePreferences = createAction(
  '@tarvion/profile/store-user-cookie-preferences',
  (cookiesList: CookiePreferences) => ({ payload: { cookiesList } }),
);

/** Call it right in a press: it opens a tab. */
export const openCertificate = createAction('@tarvion/profile/open-certificate', (id: number) => ({
  payload: { id },
}));

export const openCertificateLegacy = createAction('@tarvion/profile/open-certificate-legacy', (id: number) => ({
  payload: { id },
}));
