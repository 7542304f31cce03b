import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { t } from '@/i18n/i18n';
import { differsFrom } from '@/modules/filters/selectors';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import type { RootState } from '@/store/current';
import { TimeHelper } from '@/utils/TimeHelper';
import { getDefaultFiltersValue, getSortOptions, getValidFiltersValue } from './filters';
import type { LegalDocumentItem, LegalDocumentRow, LegalDocumentsFiltersOptions } from './types';

/** In milliseconds; null until documents were fetched. */
export const lastFetchDateSelector = (state: RootState): number | null => state.legal_documents.lastFetchDate;

/** Empty behind the last page. */
export const nextCursorSelector = (state: RootState): string | null => state.legal_documents.nextCursor;

/** Of all pages. */
export const numberOfResultsSelector = (state: RootState): number => state.legal_documents.numberOfResults;

export const legalDocumentsSelectedFiltersSelector = (state: RootState) => state.legal_documents.selectedFilters;

/** The kind of a document in the user's language. Empty for one that the app does not know. */
const getTypeName = (type: string): string => t(`legal_document_types.${type}`, { defaultValue: '' });

/** The same row for the same document, whatever has come beside it: only new ones are drawn. */
const toRow = weakMapMemoize(
  (document: LegalDocumentItem, id: number, _locale: string): LegalDocumentRow => ({
    id,
    type: getTypeName(document.type),
    sendingDate: document.sendingDate ? TimeHelper.formatDate(document.sendingDate) : undefined,
    trainingTitle: document.trainingTitle,
    trainingPathTitle: document.trainingPathTitle,
  }),
);

export const legalDocumentsSelector = createSelector(
  (state: RootState) => state.legal_documents.list,
  (state: RootState) => state.legal_documents.items,
  currentLocaleSelector,
  (ids, items, locale) =>
    ids.flatMap((id) => {
      const document = items[id];
      return document ? [toRow(document, id, locale)] : [];
    }),
);

export const selectedFiltersValueSelector = createSelector(legalDocumentsSelectedFiltersSelector, getValidFiltersValue);

type Options = LegalDocumentsFiltersOptions[keyof LegalDocumentsFiltersOptions];

/** An entry of the dialog, where there is anything to choose. The first option chooses nothing. */
const toChoice = (value: string, options: Options = [], toLabel = (title: string) => title) =>
  options.length > 0
    ? {
        value,
        options: [
          { value: '', label: t('all') },
          ...options.map((option) => ({ value: String(option.value), label: toLabel(option.title) })),
        ],
      }
    : undefined;

/** What the dialog offers. A filter without a choice is absent. */
export const filtersSelector = createSelector(
  selectedFiltersValueSelector,
  (state: RootState) => state.legal_documents.filtersOptions,
  currentLocaleSelector,
  ({ search, sort, sendingDate, training, trainingPath, type }, options) => ({
    search: { value: search },
    sendingDate: { value: sendingDate },
    sort: { value: sort, options: getSortOptions() },
    trainings: toChoice(training, options.trainings),
    trainingPaths: toChoice(trainingPath, options.trainingPaths),
    types: toChoice(type, options.types, getTypeName),
  }),
);

export const hasFiltersSelector = createSelector(selectedFiltersValueSelector, (filters) =>
  differsFrom(getDefaultFiltersValue(), filters),
);

/** Another order is no search. */
export const isSearchSelector = createSelector(selectedFiltersValueSelector, ({ sort: _, ...filters }) =>
  differsFrom(getDefaultFiltersValue(), filters),
);

export const searchResultsStatsSelector = createSelector(
  selectedFiltersValueSelector,
  numberOfResultsSelector,
  ({ search }, numberOfResults) => ({ searchTerm: search, numberOfResults }),
);
