import type { RootState } from '@/store/current';
import type { FilesByScreen, FilesOfScreen, MediaKind } from './types';

/** For the formatters of downloaded files. Nothing when the screen has none of that kind. */
export function getScreenState<Kind extends MediaKind>(
  state: RootState,
  kind: Kind,
  screen: string,
): FilesOfScreen[Kind] | undefined {
  const files: FilesByScreen = state.media;
  return files[kind][screen];
}
