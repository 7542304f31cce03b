/** An action whose type holds an underscore and one of these words writes a flag of that name. */
export const FLAG_SUFFIXES = [
  'LOADING',
  'REFRESHING',
  'ERROR',
  'TRACKING',
  'SHOWING',
  'INVALID_TYPE',
  'DISPLAYED',
  'LOADED',
  'HAS_ACCESS',
  'DOWNLOADING',
  'UNAVAILABLE',
  'SHARING',
  'SHARED',
] as const;

/** Flags that keep one entry for each file. */
export const COMPLEX_FLAGS = {
  FILE_TEMP_UPLOADING_LOADING: 'FILE_TEMP_UPLOADING_LOADING',
  FILE_UPLOAD_LOADING: 'FILE_UPLOAD_LOADING',
} as const;
