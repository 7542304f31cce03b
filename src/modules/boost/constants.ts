import type { TranslationKey } from '@/i18n/i18n';
import type { IconName } from '@/theme/icons/names';

export const NB_TRAININGS_PER_FETCH = 16;
export const NB_TOP_TRAININGS_TO_FETCH = 5;

/** What the button promises that goes on with more questions. How many there are is the platform's affair. */
export const DEFAULT_MINUTES_TO_EXTEND_BOOST = 5;

/** From so many boosts on the learner is asked for an opinion. For the rest see `TIMES_NUMBER`. */
export const TOTAL_FINISHED_BOOST_FEEDBACK = 2;

/** With fewer questions the longer times are not offered. */
export const MIN_QUESTIONS_10MINS = 16;
export const MIN_QUESTIONS_15MINS = 31;

interface Timer {
  /** In minutes. */
  value: number;
  title: TranslationKey;
  icon: IconName;
}

export const TIMERS_LIST: readonly Timer[] = [
  { value: 5, title: 'not_a_lot_of_time', icon: 'fa-solid fa-rabbit-running' },
  { value: 10, title: 'a_bit_of_time', icon: 'fa-solid fa-squirrel' },
  { value: 15, title: 'the_time_i_want', icon: 'fa-solid fa-turtle' },
];

/** Verdicts of the device. */
export const AnswerState = { Success: 'success', Failed: 'failed' } as const;

/** Those of a run belong to the one that the store holds. */
export const FLAGS = {
  DATA_LOADING: 'BOOST_DATA_LOADING',
  DATA_ERROR: 'BOOST_DATA_ERROR',
  HAS_LOADED_ALL: 'BOOST_TRAININGS_HAS_LOADED_ALL',
  LOADING_MORE: 'BOOST_TRAININGS_LOADING_MORE',
  LOADING_MORE_ERROR: 'BOOST_TRAININGS_LOADING_MORE_ERROR',
  PATH_LOADING: 'FETCH_PATH_TRAININGS_LOADING',
  PATH_ERROR: 'FETCH_PATH_TRAININGS_LOADING_ERROR',
  PATH_REFRESHING: 'REFRESH_PATH_TRAININGS_LOADING',
  PATH_REFRESHING_ERROR: 'REFRESH_PATH_TRAININGS_LOADING_ERROR',
  ONBOARDING_LOADING: 'UPDATE_ONBOARDING_BOOST_LOADING',
  CREATION_LOADING: 'FETCH_BOOST_CREATION_LOADING',
  CREATION_ERROR: 'FETCH_BOOST_CREATION_ERROR',
  MORE_QUESTIONS_LOADING: 'FETCH_MORE_QUESTIONS_BOOST_LOADING',
  MORE_QUESTIONS_ERROR: 'FETCH_MORE_QUESTIONS_BOOST_ERROR',
  FINISHING_LOADING: 'BOOST_FINISHING_LOADING',
  FINISHING_ERROR: 'BOOST_FINISHING_ERROR',
} as const;
