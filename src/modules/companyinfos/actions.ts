import { createAction } from '@reduxjs/toolkit';
import type { CompanyInfos } from './types';

export const storeCompanyInfos = createAction(
  'STORE_COMPANY_INFOS',
  (
    company: CompanyInfos['company'],
    infos: CompanyInfos['infos'],
    plans: CompanyInfos['plans'],
    versions: CompanyInfos['versions'],
    settings: CompanyInfos['settings'],
    ldaps: CompanyInfos['ldaps'],
  ) => ({ payload: { company, infos, plans, versions, settings, ldaps } }),
);

/** Loads all that the registration has to know of the company. */
export const fetchCompanyInfoSettings = createAction('FETCH_COMPANY_SETTINGS', () => ({ payload: {} }));
