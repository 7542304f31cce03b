import { isRelativePath, stripQueryString } from '@/utils/addresses';
import { FILE_SYSTEM_PATH } from './documentsFolder';
import type { ScreenFiles, SubtitleTrack } from './types';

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
