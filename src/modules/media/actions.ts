import { createAction } from '@reduxjs/toolkit';
import type { FilesOfItem, FileToDownload, KeyedKind, SubtitleTrack } from './types';

/** `remoteUri` is the address without its query, or a key of the writer's choice. `systemUri` is the path below the app's documents folder. */
export const storeFile = createAction(
  'STORE_FILE',
  (type: KeyedKind, screen: string, remoteUri: string, systemUri: string) => ({
    payload: { type, screen, remoteUri, systemUri },
  }),
);

export const storeFiles = createAction(
  'STORE_FILES',
  (type: KeyedKind, screen: string, files: { reference: string; uri: string }[]) => ({
    payload: { type, screen, files },
  }),
);

export const storeSubtitles = createAction(
  'STORE_SUBTITLES',
  (screen: string, id: number | string, subtitles: SubtitleTrack[]) => ({ payload: { screen, id, subtitles } }),
);

/** Asks for copies on the device of all files that it does not have yet. */
export const downloadFiles = createAction(
  'DOWNLOAD_FILES',
  (type: KeyedKind, screen: string, files: FileToDownload[]) => ({ payload: { type, screen, files } }),
);

/** Forgets the records under the keys of the given maps. The files themselves are the caller's to delete. */
export const removeFilesByList = createAction(
  'REMOVE_FILES_BY_LIST',
  (
    screen: string,
    imgFiles: FilesOfItem['imgFiles'],
    videoFiles: FilesOfItem['videoFiles'],
    documentFiles: FilesOfItem['documentFiles'],
    subtitleFiles: FilesOfItem['subtitleFiles'],
  ) => ({ payload: { screen, imgFiles, videoFiles, documentFiles, subtitleFiles } }),
);

export const removeFilesByScreen = createAction('REMOVE_FILES_BY_SCREEN', (screen: string) => ({
  payload: { screen },
}));

/** From anywhere: ends the upload of that file, or keeps it from beginning. */
export const cancelUploadTempMedia = createAction('media/cancel-upload-temp-media', (fileName: string) => ({
  payload: { fileName },
}));

/** Tells those who wait that an upload has ended. */
export const uploadFileCompleted = createAction('media/upload-file-completed', (fileName: string) => ({
  payload: { fileName },
}));

export const clearCancelUploadList = createAction('media/clear-cancel-upload-list');
