import type { RootState } from '@/store/current';

export const languagesSelector = (state: RootState) => state.settings.languages;

export const customFieldsSelector = (state: RootState) => state.settings.customFields;
