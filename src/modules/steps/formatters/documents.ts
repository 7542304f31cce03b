import type { FileKind } from '@/modules/media/types';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';

/** Copies on the device, by the document's id in the store that it came from. */
type StoredDocuments = Record<string, { fileType?: FileKind; fileUri?: string } | undefined>;

/** Nothing while there is no copy that can be shown. */
export function documentForStepFormatter(documents: StoredDocuments, boxId: number | string) {
  const { fileType, fileUri } = documents[boxId] ?? {};
  return fileType && fileUri ? { type: fileType, file: FILE_SYSTEM_PATH + fileUri } : undefined;
}
