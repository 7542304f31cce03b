import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';

/** Holds a folder for each package on the device, by step id, and the player's page beside them. */
export const SCORM_DIRECTORY = `${FILE_SYSTEM_PATH}scorm`;

/** Milliseconds that a package has to report its last values before the learner is led away. */
export const OFFLINE_SAVING_DELAY = 1500;
export const ONLINE_SAVING_DELAY = 1500;

export const FLAGS = {
  SCORM_SERVER_LOADING: 'SCORM_SERVER_LOADING',
  SCORM_SERVER_ERROR: 'SCORM_SERVER_ERROR',
  SCORM_OFFLINE_PROGRESS_LOADING: 'SCORM_OFFLINE_PROGRESS_LOADING',
  SCORM_ONLINE_PROGRESS_LOADING: 'SCORM_ONLINE_PROGRESS_LOADING',
} as const;
