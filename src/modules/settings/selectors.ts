import type { FirstState } from '@/store/current';

export const languagesSelector = (state: FirstState) => state.settings.languages;

export const customFieldsSelector = (state: FirstState) => state.settings.customFields;
