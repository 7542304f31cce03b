import { createSelectorCreator, weakMapMemoize as keepForGood } from 'reselect';
import { i18n } from '../i18n';

export * from 'reselect';

/** Forgets what it keeps when the texts change their language. */
export const weakMapMemoize: typeof keepForGood = (work, options) => {
  const kept = keepForGood(work, options);
  let language = i18n.locale;
  const answer = (...values: Parameters<typeof work>) => {
    if (language !== i18n.locale) kept.clearCache();
    language = i18n.locale;
    return kept(...values);
  };
  return Object.assign(answer, kept);
};

/** Many selectors give names, dates and durations in words. The bundler gives all of them this one. */
export const createSelector = createSelectorCreator({ memoize: weakMapMemoize, argsMemoize: weakMapMemoize });
