import type { FlagName } from '@/modules/flags/types';

/** Each with the course's id in the middle. */
const TRAINING_FLAGS = {
  TRAINING_LOADING: (id) => `CATALOG_TRAINING_${id}_LOADING`,
  TRAINING_ERROR: (id) => `CATALOG_TRAINING_${id}_ERROR`,
  REGISTER_LOADING: (id) => `CATALOG_REGISTER_${id}_LOADING`,
  REGISTER_WITH_OPTIONS_LOADING: (id) => `CATALOG_REGISTER_WITH_OPTIONS_${id}_LOADING`,
  CATALOG_TRAINING_PROGRAM_LOADING: (id) => `CATALOG_TRAINING_PROGRAM_${id}_LOADING`,
  CATALOG_TRAINING_POST_REVIEW_LOADING: (id) => `CATALOG_TRAINING_${id}_POST_REVIEW_LOADING`,
  CATALOG_TRAINING_REFRESH: (id) => `CATALOG_TRAINING_${id}_REFRESHING`,
} satisfies Record<string, (id: number) => FlagName>;

/** The flag of one course's own page, such as "CATALOG_TRAINING_42_LOADING". */
export const getTrainingFlagKey = (name: keyof typeof TRAINING_FLAGS, trainingId: number): FlagName =>
  TRAINING_FLAGS[name](trainingId);
