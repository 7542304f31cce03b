import { createAction } from '@reduxjs/toolkit';
import type { FileToDownload, MediaKind } from './types';

/** Asks for copies on the device of all files that it does not have yet. */
export const downloadFiles = createAction(
  'DOWNLOAD_FILES',
  (type: MediaKind, screen: string, files: FileToDownload[]) => ({ payload: { type, screen, files } }),
);
