import { flagSelector } from '@/modules/flags/selectors';
import type { FirstState } from '@/store/current';
import { FLAGS } from './constants';

export const languagesSelector = (state: FirstState) => state.settings.languages;

export const customFieldsSelector = (state: FirstState) => state.settings.customFields;

/** Whether a form for new accounts would lack what has to be filled in. Languages that are held will do. */
export const isSignUpIncompleteSelector = (state: FirstState): boolean =>
  flagSelector(state, FLAGS.FETCH_CUSTOM_FIELDS_ERROR) === true ||
  (flagSelector(state, FLAGS.FETCH_LANGUAGES_ERROR) === true && !languagesSelector(state));
