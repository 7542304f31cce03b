import { createAction } from '@reduxjs/toolkit';
import type { LegalDocumentsFiltersValue, LegalDocumentsPage } from './types';

/** The first page without filters. */
export const fetchLegalDocuments = createAction('FETCH_LEGAL_DOCUMENTS', () => ({ payload: {} }));

/** Without filters, those that the list begins with. */
export const fetchLegalDocumentsWithFilters = createAction(
  'FETCH_LEGAL_DOCUMENTS_WITH_FILTERS',
  (filters?: LegalDocumentsFiltersValue) => ({ payload: { filters } }),
);

export const refreshLegalDocuments = createAction('REFRESH_LEGAL_DOCUMENTS', () => ({ payload: {} }));

export const loadMoreLegalDocuments = createAction('LOAD_MORE_LEGAL_DOCUMENTS', () => ({ payload: {} }));

/** Call it right in a press: it opens a tab. */
export const downloadLegalDocument = createAction('DOWNLOAD_LEGAL_DOCUMENT', (id: number) => ({ payload: { id } }));

interface StoredPage extends LegalDocumentsPage {
  /** Whether the page replaces those that are held. */
  isInitialFetch: boolean;
}

export const storeLegalDocuments = createAction(
  'STORE_LEGAL_DOCUMENTS',
  (page: StoredPage, lastFetchDate = Date.now()) => ({ payload: { ...page, lastFetchDate } }),
);

export const storeLegalDocumentsSelectedFilters = createAction(
  'STORE_LEGAL_DOCUMENTS_SELECTED_FILTERS',
  (filters: LegalDocumentsFiltersValue) => ({ payload: { filters } }),
);
