import type { LegalDocumentsSort } from './constants';

export interface LegalDocumentItem {
  /** The platform's name of the kind. Empty where it has none, as are the titles. */
  type: string;
  trainingTitle: string;
  trainingPathTitle: string;
  sendingDate: string | null;
}

/** What a list shows of it, in the user's language. */
export interface LegalDocumentRow extends Omit<LegalDocumentItem, 'sendingDate'> {
  id: number;
  sendingDate?: string;
}

/** A filter that is not set holds the empty text. Ids are texts. */
export interface LegalDocumentsFiltersValue {
  sort: LegalDocumentsSort;
  search: string;
  training: string;
  trainingPath: string;
  /** An id. */
  type: string;
  sendingDate: { from: Date | string; to: Date | string };
}

interface FilterOption {
  title: string;
  value: number | string;
}

/** What the platform has documents of. */
export interface LegalDocumentsFiltersOptions {
  trainings?: FilterOption[];
  trainingPaths?: FilterOption[];
  /** Their titles are the platform's names. */
  types?: FilterOption[];
}

export interface LegalDocumentsPage {
  /** Ids, as they are shown. */
  list: number[];
  /** By id. */
  items: Record<string, LegalDocumentItem>;
  /** Empty behind the last page. */
  nextCursor: string;
  /** Of all pages. */
  numberOfResults: number;
  filtersOptions: LegalDocumentsFiltersOptions;
}

export interface LegalDocumentsState extends Omit<LegalDocumentsPage, 'nextCursor'> {
  /** Those of the list. */
  selectedFilters: Partial<LegalDocumentsFiltersValue>;
  /** When a page was stored last, in milliseconds. */
  lastFetchDate: number | null;
  /** Null until a page was stored. */
  nextCursor: string | null;
}
