import { createReducer } from '@reduxjs/toolkit';
import { storeLocale } from './actions';
import type { LocaleState } from './types';

export const INITIAL_STATE: LocaleState = { currentLocale: null };

export const localeReducer = createReducer(INITIAL_STATE, (builder) =>
  builder.addCase(storeLocale, (state, { payload }) => {
    state.currentLocale = payload.locale;
  }),
);
