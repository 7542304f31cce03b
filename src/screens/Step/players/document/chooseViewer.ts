import { checkDocumentType, READABLE_DOCUMENTS } from '@/modules/media/fileTypes';
import type { FileKind } from '@/modules/media/types';
import { UploadType } from '@/modules/steps/constants';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import type { DownloadableBox } from '../../types';

/** A step's document, or one of the library. */
export interface ShownDocument {
  url?: string | null;
  documentType?: string | null;
  /** In place of the one above. */
  type?: string | null;
  /** The page of another site. */
  embedUrl?: string | null;
  canDownload?: boolean;
  boxid?: DownloadableBox;
  /** The copy on the device. */
  box?: { type?: FileKind; file?: string };
  /** That of the library, below the app's folder. */
  systemUri?: string | null;
}

export type Viewer =
  | { name: 'pdf' | 'picture' | 'text' | 'sound' | 'film' | 'page' | 'embed'; uri: string }
  /** The device may open it in another app. */
  | { name: 'unsupported'; uri: string; extension: string }
  | { name: 'none' };

const NONE: Viewer = { name: 'none' };

function chooseOnline({ url, documentType, type, embedUrl, box }: ShownDocument): Viewer {
  const uri = url ?? '';
  if (/^[^?]*pdf(?:\?|$)/.test(uri)) return { name: 'pdf', uri };
  const kind = documentType ?? type;
  if (kind === UploadType.Upload) return { name: 'page', uri: uri || (box?.file ?? '') };
  return kind === UploadType.Embed ? { name: 'embed', uri: embedUrl ?? uri } : NONE;
}

const getExtension = (file: string): string => file.slice(file.lastIndexOf('.') + 1).toLowerCase();

function findCopy({ box, systemUri }: ShownDocument): { uri: string; kind?: FileKind } | undefined {
  if (box?.file) return { uri: box.file, kind: box.type };
  return systemUri
    ? { uri: FILE_SYSTEM_PATH + systemUri, kind: checkDocumentType(getExtension(systemUri)) }
    : undefined;
}

const VIEWERS = { image: 'picture', audio: 'sound', video: 'film' } as const;

function chooseOffline(document: ShownDocument): Viewer {
  const { uri, kind } = findCopy(document) ?? {};
  const extension = uri && getExtension(uri);
  if (!extension || !kind) return NONE;
  if (kind !== 'document') return { name: VIEWERS[kind], uri };
  if (!READABLE_DOCUMENTS.includes(extension)) return { name: 'unsupported', uri, extension };
  return { name: extension === 'txt' ? 'text' : 'pdf', uri };
}

/** Online the document's address decides, offline its copy on the device. */
export const chooseViewer = (document: ShownDocument, isConnected: boolean): Viewer =>
  isConnected ? chooseOnline(document) : chooseOffline(document);
