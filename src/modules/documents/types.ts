import type { FileKind } from '@/modules/media/types';

/** The copies of one document on the device, as paths below the app's documents folder. */
export interface StoredDocument {
  fileType?: FileKind;
  fileUri?: string;
  /** The same as `fileUri` where the original can be shown as it is. */
  originalFileUri?: string;
}

/** Which file of the document store the device keeps. */
export interface BoxOfflineFile {
  fileType: FileKind;
  fileUrl: string;
  fileExtension: string;
  originalFileUrl?: string;
  originalFileExtension: string;
}

/** By the document's id in the store that it came from. */
export type DocumentsState = Record<string, StoredDocument | undefined>;
