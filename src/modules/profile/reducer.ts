/*
 * Holds the user's profile and changes it by assigning payloads to the draft that Immer provides.
 * Keys that a payload leaves out keep their value, while keys it carries as undefined are blanked.
 * Saved form answers go two ways: user fields into the profile itself, and custom answers into the
 * matching entries of customfields.
 */
import { createReducer } from '@reduxjs/toolkit';
import {
  storeCustomFields,
  storeProfile,
  storeProfileImage,
  storeUpdatedUser,
  storeUserCookiePreferences,
} from './actions';
import type { ProfileState } from './types';
import { pickUserFields } from './userFields';

export const INITIAL_STATE = {
  id: null,
  partnerId: null,
  lastFetchDate: null,
  displayName: '',
  username: '',
  firstname: '',
  lastname: '',
  img: null,
  certificates: [],
  groups: [],
  statistics: {},
  roles: {},
  idrole: null,
  roleName: '',
  roleNewName: '',
  analytics: { account: { id: 'NO_ACCOUNT' }, visitor: { id: 'NOT_LOGGED_IN' } },
  hasTrainingsToBoost: false,
  userCookiesPreferences: null,
  customfields: {},
  actionshistory: {},
} satisfies ProfileState;

const initialState: ProfileState = INITIAL_STATE;

export const profileReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(storeProfile, (state, { payload }) => void Object.assign(state, payload, { lastFetchDate: Date.now() }))
    .addCase(storeProfileImage, (state, { payload }) => void Object.assign(state, payload))
    .addCase(storeCustomFields, (state, { payload }) => void Object.assign(state, payload))
    .addCase(storeUpdatedUser, (state, { payload }) => {
      const { displayName, ...values } = payload.user;
      Object.assign(state, pickUserFields(values), { displayName });
      for (const [id, field] of Object.entries(state.customfields ?? {})) {
        // A field that the form did not send keeps its value, whereas an empty string that was
        // sent overwrites it.
        if (!Object.hasOwn(values, id)) continue;
        // Forms send the option id of a dropdown but the state keeps its label: '3' becomes
        // 'Paris'. Without a matching option the raw value is stored.
        const choice = field.type === 'dropdown' ? field.options[String(values[id])] : undefined;
        field.valueSelected = choice ? choice.label : values[id];
      }
    })
    .addCase(storeUserCookiePreferences, (state, { payload }) => {
      // Spreading null adds nothing, so the first choice works too.
      state.userCookiesPreferences = {
        ...state.userCookiesPreferences,
        ...payload.cookiesList,
        createddate: new Date().toISOString(),
      };
    }),
);
