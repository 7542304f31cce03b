import type { TranslationKey } from '@/i18n/i18n';

/** Of each page of the learner's courses. */
export const trainingListLimit = 16;

/** Where the tabs of the learner's courses stand. */
export const TAB_INDEXES = { NOT_STARTED: 0, IN_PROGRESS: 1, FINISHED: 2 } as const;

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
