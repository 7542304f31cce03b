import { createReducer, type Draft } from '@reduxjs/toolkit';
import { removeAllDocuments, removeDocument, storeDocument, storeOriginalFileUri } from './actions';
import type { DocumentsState, StoredDocument } from './types';

export const INITIAL_STATE: DocumentsState = {};

/** What is not given stays as it was. */
function merge(documents: Draft<DocumentsState>, boxId: number | string, details: StoredDocument): void {
  const given = Object.entries(details).filter(([, value]) => value !== undefined);
  documents[boxId] = { ...documents[boxId], ...Object.fromEntries(given) };
}

export const documentsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeDocument, (documents, { payload: { boxId, ...details } }) => merge(documents, boxId, details))
    .addCase(storeOriginalFileUri, (documents, { payload: { boxId, ...details } }) => merge(documents, boxId, details))
    .addCase(removeDocument, (documents, { payload }) => {
      delete documents[payload.boxId];
    })
    .addCase(removeAllDocuments, () => INITIAL_STATE),
);
