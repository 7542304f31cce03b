import { createAction } from '@reduxjs/toolkit';
import type { FileKind } from '@/modules/media/types';

/** Paths below the app's documents folder. What is not given stays as it was. */
export const storeDocument = createAction(
  'STORE_DOCUMENT',
  (boxId: number | string, fileType?: FileKind, fileUri?: string, originalFileUri?: string) => ({
    payload: { boxId, fileType, fileUri, originalFileUri },
  }),
);

export const storeOriginalFileUri = createAction(
  'STORE_ORIGINAL_FILE_URI',
  (boxId: number | string, originalFileUri: string) => ({ payload: { boxId, originalFileUri } }),
);

export const removeDocument = createAction('REMOVE_DOCUMENT', (boxId: number | string) => ({ payload: { boxId } }));

export const removeAllDocuments = createAction('REMOVE_ALL_DOCUMENTS', () => ({ payload: {} }));

/** Gives the learner the file itself: by its id in the document store, or by its address. */
export const downloadOriginalDocument = createAction(
  'DOWNLOAD_ORIGINAL_DOCUMENT',
  (box: number | string | null | undefined, stepId: number) => ({ payload: { box, stepId } }),
);
