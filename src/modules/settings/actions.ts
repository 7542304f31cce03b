import { createAction } from '@reduxjs/toolkit';
import type { CustomFields, Languages } from './types';

export const fetchLanguages = createAction('FETCH_LANGUAGES', () => ({ payload: {} }));

export const storeLanguages = createAction('STORE_LANGUAGES', (languages: Languages) => ({ payload: { languages } }));

export const fetchCustomFieldsAuth = createAction('FETCH_CUSTOM_FIELDS', () => ({ payload: {} }));

export const storeCustomFieldsAuth = createAction('STORE_CUSTOM_FIELDS', (customFields: CustomFields) => ({
  payload: { customFields },
}));
