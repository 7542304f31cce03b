import { open } from 'react-native-file-viewer-turbo';
import type { OpenFile } from './types';

/** The package takes paths, and would leave some characters of an address encoded. */
export const openFile: OpenFile = (uri, { suggestsApps = false } = {}) =>
  open(uri.startsWith('file:') ? decodeURIComponent(uri.replace(/^file:\/*/, '/')) : uri, {
    showAppsSuggestions: suggestsApps,
  });
