import type { FlagName } from '@/modules/flags/types';

export const NB_REVIEWS_PER_FETCH = 20;
export const MAX_REVIEWS_FOR_TAB = 5;
export const ORDER_DESC = 'desc';

/** Each with the course's id in the middle. The tab shows the beginning of the same list as the whole page. */
const REVIEWS_FLAGS = {
  REVIEWS_LOADING: (id) => `REVIEWS_TRAINING_${id}_LOADING`,
  REVIEWS_ERROR: (id) => `REVIEWS_TRAINING_${id}_ERROR`,
  REVIEWS_REFRESHING: (id) => `REVIEWS_TRAINING_${id}_REFRESHING`,
  REVIEWS_IS_LOADING_MORE: (id) => `REVIEWS_TRAINING_${id}_IS_LOADING_MORE`,
  REVIEWS_HAS_LOADED_ALL: (id) => `REVIEWS_TRAINING_${id}_HAS_LOADED_ALL`,
  REVIEWS_LOADING_MORE_ERROR: (id) => `REVIEWS_TRAINING_${id}_LOADING_MORE_ERROR`,
  REVIEWS_TAB_LOADING: (id) => `REVIEWS_TAB_TRAINING_${id}_LOADING`,
  REVIEWS_TAB_ERROR: (id) => `REVIEWS_TAB_TRAINING_${id}_ERROR`,
} satisfies Record<string, (id: number) => FlagName>;

/** The flag of one course's reviews, such as "REVIEWS_TRAINING_42_LOADING". */
export const getReviewsFlagKey = (name: keyof typeof REVIEWS_FLAGS, trainingId: number): FlagName =>
  REVIEWS_FLAGS[name](trainingId);
