import type { RootState } from '@/store/current';
import { isRelativePath } from '@/utils/addresses';
import { fileUriFormatter, systemAbsolutePathFormatter, systemRelativePathFormatter } from './formatters';
import type { FilesByScreen, FilesOfItem, FilesOfScreen, ItemScreen, KeyedKind, MediaKind, ScreenFiles } from './types';

export const imagesSelector = (state: RootState) => state.media.images;
export const videosSelector = (state: RootState) => state.media.videos;
export const documentsSelector = (state: RootState) => state.media.documents;
export const subtitlesSelector = (state: RootState) => state.media.subtitles;

/** For the formatters of downloaded files. Nothing when the screen has none of that kind. */
export function getScreenState<Kind extends MediaKind>(
  state: RootState,
  kind: Kind,
  screen: string,
): FilesOfScreen[Kind] | undefined {
  const files: FilesByScreen = state.media;
  return files[kind][screen];
}

export const systemRelativePathSelector = (state: RootState, kind: KeyedKind, screen: string, key: string) =>
  systemRelativePathFormatter(state.media, kind, screen, key);

export const systemAbsolutePathSelector = (state: RootState, kind: KeyedKind, screen: string, key: string) =>
  systemAbsolutePathFormatter(state.media, kind, screen, key);

export const systemAbsolutePathGenerator = (kind: KeyedKind, screen: string, key: string) => (state: RootState) =>
  systemAbsolutePathSelector(state, kind, screen, key);

export const fileUriSelector = (state: RootState, kind: KeyedKind, screen: string, uri: string): string =>
  fileUriFormatter(state.media, kind, screen, uri);

/** Whether the upload of a file was given up. */
export const canceledFilesSelector = (state: RootState, fileName: string): boolean =>
  state.media.canceledFiles.includes(fileName);

/**
 * Those in a folder of their kind whose name begins with the item's id, those whose name begins as given, and the one that
 * is recorded under the item's id.
 */
function pickFiles(files: ScreenFiles = {}, id: number, path: string, name: string): ScreenFiles {
  const isPicked = (key: string, file = '') =>
    isRelativePath(file) &&
    (key === String(id) || file.startsWith(path) || file.slice(file.lastIndexOf('/') + 1).startsWith(name));
  return Object.fromEntries(Object.entries(files).filter(([key, file]) => isPicked(key, file)));
}

export const getItemScreen = (isResource: boolean): ItemScreen => (isResource ? 'resources' : 'step');

/** What one step or resource has on the device. `prefix` is its type, with which the names of its files begin. */
export function downloadedFilesSelector(
  { media }: RootState,
  id: number,
  prefix: string,
  isResource = false,
): FilesOfItem {
  const screen = getItemScreen(isResource);
  const pick = (kind: KeyedKind, type: string) =>
    pickFiles(media[kind][screen], id, `${kind}/${screen}/${id}-`, `${type}-${id}-`);
  const tracks = media.subtitles[screen]?.[id] ?? [];
  return {
    imgFiles: pick('images', prefix),
    videoFiles: pick('videos', prefix),
    documentFiles: pick('documents', 'document'),
    subtitleFiles: tracks.length > 0 ? { [id]: tracks } : {},
  };
}
