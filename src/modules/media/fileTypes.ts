import type { IconName } from '@/theme/icons/names';
import type { FileKind } from './types';

const split = (extensions: string): string[] => extensions.trim().split(/\s+/);

/** In lower case. Both audio and video files end with "ogg". */
export const ALLOWED_EXTENSIONS = {
  documents: split(`
    as as3 asm bat c cc cmake cpp cs css csv cxx diff doc docx erb gdoc groovy gsheet h haml hh htm html java js less m
    make ml mm msg ods odt odp pdf php pl ppt pptx properties py rb rtf sass scala scm script sh sml sql txt vi vim wpd
    xls xlsm xlsx xml xsd xsl yaml rvt dwg sldprt cad zip sldasm slddrw slddrt rfa rte rft dgn dwf dxf ifc sat skp 3dm
    alcp plp`),
  images: split('ai bmp gif eps jpeg jpg png ps psd svg tif tiff dcm dicm dicom svs tga'),
  audio: split('aac aifc aiff amr au flac m4a mp3 ogg ra wav wma'),
  video: split('3g2 3gp avi m2v m2ts m4v mkv mov mp4 mpeg mpg ogg mts qt wmv'),
};

/** What the system's window for documents offers. */
export const ALLOWED_MIME_TYPES_EXTENSIONS = [
  'application/msword',
  'application/pdf',
  'application/vnd.ms-powerpoint',
  'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'application/xml',
  'application/zip',
];

export const HEIC_EXTENSIONS = ['heic', 'heif'];

/** The platform's lists are older than these. */
const NEWER_PICTURES = ['webp', 'avif', ...HEIC_EXTENSIONS];

/** The first list that has an extension decides. */
const KINDS: [kind: FileKind, extensions: string[]][] = [
  ['document', ALLOWED_EXTENSIONS.documents],
  ['image', [...ALLOWED_EXTENSIONS.images, ...NEWER_PICTURES]],
  ['audio', ALLOWED_EXTENSIONS.audio],
  ['video', ALLOWED_EXTENSIONS.video],
];

export const checkDocumentType = (extension: string | null | undefined): FileKind | undefined =>
  KINDS.find(([, extensions]) => extension && extensions.includes(extension))?.[0];

const PATH = /^(?:[a-z][a-z\d+.-]*:)?(?:\/\/[^/?#]*)?([^?#]*)/i;

/** Without the dot, and empty when there is none. Nothing for an address without a path. */
export function getFileExtensionFromUri(uri: string): string | undefined {
  const path = PATH.exec(uri)?.[1];
  if (!path) return undefined;
  const dot = path.lastIndexOf('.');
  return dot > 0 ? path.slice(dot + 1) : '';
}

/** By the extension, or else by that of the address. Both may be written in any way. */
export function getDocumentType(extension: string | null | undefined, uri?: string | null): FileKind | undefined {
  const told = [extension, uri && getFileExtensionFromUri(uri)];
  return told.map((ending) => checkDocumentType(ending?.trim().toLowerCase())).find(Boolean);
}

/** The documents that the app shows by itself. For others the device needs another app. */
export const READABLE_DOCUMENTS: readonly string[] = ['pdf', 'txt'];

/** Whether a downloaded file can be shown without a network. */
export function isReadable(path: string): boolean {
  const extension = getFileExtensionFromUri(path)?.toLowerCase() ?? '';
  const kind = checkDocumentType(extension);
  return kind === 'document' ? READABLE_DOCUMENTS.includes(extension) : kind !== undefined;
}

const ICONS: Partial<Record<FileKind, IconName>> = {
  image: 'fa-solid fa-image',
  video: 'fa-solid fa-circle-play',
};

export const getTypeIcon = (kind?: FileKind): IconName => (kind && ICONS[kind]) ?? 'fa-solid fa-file';
