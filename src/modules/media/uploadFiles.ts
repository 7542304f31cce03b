import { generateUniqueId } from '@/utils/identifiers';
import type { FileKind, UploadFile } from './types';

/** A picture or film, as the pickers give it. */
export interface PickedMedia {
  uri: string;
  type: Extract<FileKind, 'image' | 'video'>;
  fileName: string;
}

export interface PickedDocument {
  uri: string;
  name: string;
}

/** Requests carry the name in a header, so all of it is encoded. What follows its last dot is the extension. */
function nameUpload(pickedName = '') {
  const parts = pickedName.split('.');
  const extension = parts.pop() ?? '';
  const base = parts.join('.') || 'fileName';
  const tempId = generateUniqueId();
  const fileName = `${encodeURIComponent(base)}${tempId}.${encodeURIComponent(extension)}`;
  return { fileName, tempId, extension, fileRealName: pickedName };
}

export const formatFile = ({ uri, type, fileName }: PickedMedia): UploadFile => ({
  uri,
  url: uri,
  largeSizeUrl: uri,
  mediumSizeUrl: uri,
  smallSizeUrl: uri,
  fullSizeUrl: uri,
  type,
  ...nameUpload(fileName),
});

export const formatDocument = ({ uri, name }: PickedDocument): UploadFile => ({
  uri,
  name,
  type: 'document',
  ...nameUpload(name),
});
