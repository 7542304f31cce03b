import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import type { RootState } from '@/store/current';
import type { DocumentsState, StoredDocument } from './types';

export const documentsSelector = (state: RootState): DocumentsState => state.documents;

/** For whoever has the whole slice. */
export const documentSubSelector = (
  documents: DocumentsState,
  boxId: number | string | null | undefined,
): StoredDocument | undefined => documents[boxId ?? ''];

export const documentSelector = (state: RootState, boxId: number | string | null | undefined) =>
  documentSubSelector(state.documents, boxId);

/** The address of the original on the device. */
export function originalFileSelector(state: RootState, boxId: number | string): string | undefined {
  const path = documentSelector(state, boxId)?.originalFileUri;
  return path && FILE_SYSTEM_PATH + path;
}
