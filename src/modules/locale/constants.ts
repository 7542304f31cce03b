export const FLAGS = {
  UPDATE_LANGUAGE_LOADING: 'UPDATE_LANGUAGE_LOADING',
  /** The language whose texts are there and shown. */
  TEXTS_LOADED: 'TEXTS_LOADED',
} as const;
