import { createReducer } from '@reduxjs/toolkit';
import { storeCompanyInfos } from './actions';
import type { CompanyInfosState } from './types';

export const INITIAL_STATE: CompanyInfosState = {
  company: null,
  infos: null,
  plans: null,
  versions: null,
  settings: null,
  ldaps: null,
  lastFetchDate: null,
};

export const companyInfosReducer = createReducer(INITIAL_STATE, (builder) =>
  builder.addCase(storeCompanyInfos, (_, { payload }) => ({ ...payload, lastFetchDate: Date.now() })),
);
