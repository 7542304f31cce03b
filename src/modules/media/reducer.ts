import { createReducer } from '@reduxjs/toolkit';
import type { MediaState } from './types';

export const INITIAL_STATE: MediaState = { images: {}, videos: {}, documents: {}, subtitles: {}, canceledFiles: [] };

export const mediaReducer = createReducer(INITIAL_STATE, () => {});
