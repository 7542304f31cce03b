import { t } from '@/i18n/i18n';
import type { FlagName } from '@/modules/flags/types';

export const FLAGS = {
  LOADING: 'TRAINING_BOARDS_LOADING',
  REFRESHING: 'TRAINING_BOARDS_REFRESHING',
  ERROR: 'TRAINING_BOARDS_ERROR',
  IS_LOADING_MORE: 'TRAINING_BOARDS_IS_LOADING_MORE',
  HAS_LOADED_ALL: 'TRAINING_BOARDS_HAS_LOADED_ALL',
  LOADING_MORE_ERROR: 'TRAINING_BOARDS_LOADING_MORE_ERROR',
} as const;

/** The flag of one course and one place to share it, such as "TRAINING_SHARED_42_board_7". */
export const getTrainingBoardFlagKey = (
  name: 'TRAINING_SHARING' | 'TRAINING_SHARED',
  type: string,
  trainingId: number,
  id: number,
): FlagName => `${name}_${trainingId}_${type}_${id}`;

/** The kind of place in the user's language. Empty for a user, who needs none. */
export const getTranslationForBoardType = (type: string): string =>
  t(`share_training_community_types.${type}`, { defaultValue: '' });
