/*
 * Converts an answer of the platform into the page that the store holds: ids in order, documents
 * by id, the cursor and the filter options. Missing parts become empty values.
 */
import type { LegalDocumentAnswer, LegalDocumentsAnswer } from './answers';
import type { LegalDocumentItem, LegalDocumentsFiltersOptions, LegalDocumentsPage } from './types';

const formatLegalDocument = (document: LegalDocumentAnswer): LegalDocumentItem => ({
  type: document.type ?? '',
  trainingTitle: document.trainingTitle ?? '',
  trainingPathTitle: document.trainingPathTitle ?? '',
  sendingDate: document.sendingDate || null,
});

const toOption = ({ id, name }: { id: number | string; name: string }) => ({ title: name, value: id });

/**
 * A group that the answer lacks gets no key at all, whereas an empty array stays as an empty
 * group.
 */
export const formatFiltersOptions = (filters: LegalDocumentsAnswer['filters']): LegalDocumentsFiltersOptions => ({
  ...(filters?.trainings && { trainings: filters.trainings.map(({ id, title }) => ({ title, value: id })) }),
  ...(filters?.path && { trainingPaths: filters.path.map(toOption) }),
  ...(filters?.types && { types: filters.types.map(toOption) }),
});

export function formatLegalDocuments(answer: LegalDocumentsAnswer | null): LegalDocumentsPage {
  const { metadata, data, filters } = answer ?? {};
  // Documents count only if metadata came too. Ids may arrive as text, so "12" becomes 12.
  const documents = ((metadata && data) || []).map(
    (document) => [Number.parseInt(String(document.id), 10), formatLegalDocument(document)] as const,
  );
  // The list carries the order, because an object with integer keys enumerates them ascending,
  // whatever order they were added in.
  return {
    list: documents.map(([id]) => id),
    items: Object.fromEntries(documents),
    nextCursor: metadata?.next_cursor ?? '',
    numberOfResults: metadata?.items_number ?? 0,
    filtersOptions: formatFiltersOptions(filters),
  };
}
