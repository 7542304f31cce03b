/*
 * Holds the page size, the sort orders and the flag names that the legal documents list works
 * with.
 */
import type { TranslationKey } from '@/i18n/i18n';

export const NB_LEGAL_DOCUMENTS_PER_FETCH = 30;

export const SORT_DATE = 'createddate';
export const ORDER_ASC = 'asc';
export const ORDER_DESC = 'desc';

interface SortOption {
  value: string;
  /** The field that the platform sorts by. */
  name: string;
  direction: string;
  translationKey: TranslationKey;
  /** The place among those that are offered. */
  order: number;
}

/**
 * Each key equals its value, so a chosen sort can be looked up here directly. The order field puts
 * date_desc first among the options offered, although it is declared second.
 */
export const availableSortOptions = {
  date_asc: {
    value: 'date_asc',
    name: SORT_DATE,
    direction: ORDER_ASC,
    translationKey: 'sort_documents_date_asc',
    order: 2,
  },
  date_desc: {
    value: 'date_desc',
    name: SORT_DATE,
    direction: ORDER_DESC,
    translationKey: 'sort_documents_date_desc',
    order: 1,
  },
} as const satisfies Record<string, SortOption>;

export type LegalDocumentsSort = keyof typeof availableSortOptions;

/**
 * Each name holds an underscore followed by one of the flag suffixes; without that the flags
 * reducer would ignore the action and the flag would never be stored.
 */
export const FLAGS = {
  LEGAL_DOCUMENTS_LOADING: 'LEGAL_DOCUMENTS_LOADING',
  LEGAL_DOCUMENTS_ERROR: 'LEGAL_DOCUMENTS_ERROR',
  LEGAL_DOCUMENTS_REFRESHING: 'LEGAL_DOCUMENTS_REFRESHING',
  LEGAL_DOCUMENTS_IS_LOADING_MORE: 'LEGAL_DOCUMENTS_IS_LOADING_MORE',
  LEGAL_DOCUMENTS_HAS_LOADED_ALL: 'LEGAL_DOCUMENTS_HAS_LOADED_ALL',
  LEGAL_DOCUMENTS_DOWNLOADING: 'LEGAL_DOCUMENTS_DOWNLOADING',
  LEGAL_DOCUMENTS_LOADING_MORE_ERROR: 'LEGAL_DOCUMENTS_LOADING_MORE_ERROR',
} as const;
