import type { RootState } from '@/store/current';

export const languagesSelector = (state: RootState) => state.settings.languages;

export const authCustomFieldsSelector = (state: RootState) => state.settings.customFields;
