import type { TranslationKey } from '@/i18n/i18n';

/** Of each page of the learner's courses. */
export const trainingListLimit = 16;

/** Where the tabs of the learner's courses stand. */
export const TAB_INDEXES = { NOT_STARTED: 0, IN_PROGRESS: 1, FINISHED: 2 } as const;

/** Each list has its own of them, but the last: see `getTrainingFlagByProgressKey` and `getLoadMoreFlags`. */
export const FLAGS = {
  MY_TRAININGS_BY_PROGRESS_LOADING: 'MY_TRAININGS_BY_PROGRESS_LOADING',
  /** A first page is on its way, and nobody has to see it: the list has something to show. */
  MY_TRAININGS_BY_PROGRESS_UPDATE_LOADING: 'MY_TRAININGS_BY_PROGRESS_UPDATE_LOADING',
  MY_TRAININGS_BY_PROGRESS_REFRESHING: 'MY_TRAININGS_BY_PROGRESS_REFRESHING',
  MY_TRAININGS_BY_PROGRESS_ERROR: 'MY_TRAININGS_BY_PROGRESS_ERROR',
  MY_TRAININGS_BY_PROGRESS_IS_LOADING_MORE: 'MY_TRAININGS_BY_PROGRESS_IS_LOADING_MORE',
  MY_TRAININGS_BY_PROGRESS_LOADING_MORE_ERROR: 'MY_TRAININGS_BY_PROGRESS_LOADING_MORE_ERROR',
  MY_TRAININGS_FILTER_OPTIONS_LOADING: 'MY_TRAININGS_FILTER_OPTIONS_LOADING',
} as const;

interface SortOption {
  value: string;
  /** The field that the platform sorts by. */
  name: 'registrationDate' | 'name';
  direction: 'asc' | 'desc';
  translationKey: TranslationKey;
  /** The place among those that are offered. */
  order: number;
}

export const availableSortOptions = {
  date_desc: {
    value: 'date_desc',
    name: 'registrationDate',
    direction: 'desc',
    translationKey: 'sort_training_date_desc',
    order: 1,
  },
  date_asc: {
    value: 'date_asc',
    name: 'registrationDate',
    direction: 'asc',
    translationKey: 'sort_training_date_asc',
    order: 2,
  },
  name_asc: { value: 'name_asc', name: 'name', direction: 'asc', translationKey: 'sort_name_asc', order: 3 },
  name_desc: { value: 'name_desc', name: 'name', direction: 'desc', translationKey: 'sort_name_desc', order: 4 },
} satisfies Record<string, SortOption>;
