import { createReducer } from '@reduxjs/toolkit';
import {
  cancelUploadTempMedia,
  clearCancelUploadList,
  removeFilesByList,
  removeFilesByScreen,
  storeFile,
  storeFiles,
  storeSubtitles,
} from './actions';
import type { MediaState } from './types';

export const INITIAL_STATE: MediaState = { images: {}, videos: {}, documents: {}, subtitles: {}, canceledFiles: [] };

const without = <Value>(files: Record<string, Value> = {}, outdated: object): Record<string, Value> =>
  Object.fromEntries(Object.entries(files).filter(([key]) => !Object.hasOwn(outdated, key)));

export const mediaReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeFile, (state, { payload: { type, screen, remoteUri, systemUri } }) => {
      state[type][screen] = { ...state[type][screen], [remoteUri]: systemUri };
    })
    .addCase(storeFiles, (state, { payload: { type, screen, files } }) => {
      const added = Object.fromEntries(files.map(({ reference, uri }) => [reference, uri]));
      state[type][screen] = { ...state[type][screen], ...added };
    })
    .addCase(storeSubtitles, (state, { payload: { screen, id, subtitles } }) => {
      state.subtitles[screen] = { ...state.subtitles[screen], [id]: subtitles };
    })
    .addCase(removeFilesByList, ({ images, videos, documents, subtitles }, { payload }) => {
      const { screen } = payload;
      images[screen] = without(images[screen], payload.imgFiles);
      videos[screen] = without(videos[screen], payload.videoFiles);
      documents[screen] = without(documents[screen], payload.documentFiles);
      subtitles[screen] = without(subtitles[screen], payload.subtitleFiles);
    })
    .addCase(removeFilesByScreen, ({ images, videos, documents, subtitles }, { payload: { screen } }) => {
      for (const files of [images, videos, documents, subtitles]) files[screen] = {};
    })
    .addCase(cancelUploadTempMedia, (state, { payload: { fileName } }) => {
      state.canceledFiles.push(fileName);
    })
    .addCase(clearCancelUploadList, (state) => {
      state.canceledFiles = [];
    }),
);
