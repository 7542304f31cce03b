import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { isRelativePath, stripQueryString } from '@/utils/addresses';
import type { FilesByScreen, KeyedKind, ScreenFiles, SubtitleTrack } from './types';

export function systemRelativePathByScreenFormatter(files: ScreenFiles | undefined, key: string): string | undefined {
  const path = files?.[key];
  return path && isRelativePath(path) ? path : undefined;
}

/** The address of the downloaded copy; the remote one while there is none. */
export function fileUriByScreenFormatter(
  files: ScreenFiles | undefined,
  uri: string,
  key: string | number | null = null,
): string {
  const path = systemRelativePathByScreenFormatter(files, key === null ? stripQueryString(uri) : String(key));
  return path ? FILE_SYSTEM_PATH + path : uri;
}

/** Downloaded tracks, ready to be read. */
export const subtitleFileUriByScreenFormatter = (tracks: SubtitleTrack[] | undefined): SubtitleTrack[] =>
  (tracks ?? []).flatMap((track) => (track.file ? [{ ...track, file: FILE_SYSTEM_PATH + track.file }] : []));

// The same for whoever has the whole slice.

export const systemRelativePathFormatter = (media: FilesByScreen, kind: KeyedKind, screen: string, key: string) =>
  systemRelativePathByScreenFormatter(media[kind][screen], key);

/** What is stored, whatever it is. */
export const systemAbsolutePathFormatter = (media: FilesByScreen, kind: KeyedKind, screen: string, key: string) =>
  media[kind][screen]?.[key];

export const fileUriFormatter = (media: FilesByScreen, kind: KeyedKind, screen: string, uri: string): string =>
  fileUriByScreenFormatter(media[kind][screen], uri);
