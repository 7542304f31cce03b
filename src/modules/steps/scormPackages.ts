import { UploadType } from './constants';

/** Other standards than the one that the device can play, and addresses outside the platform. */
const ONLINE_ONLY: string[] = ['AICC', 'TINCAN', UploadType.Embed];

export const isScormDownloadable = (uploadType: string | null | undefined): boolean =>
  uploadType ? !ONLINE_ONLY.includes(uploadType) : false;

/** A new name for each download of the same package. */
export const buildZipFileName = (stepId: number): string => `scorm_${stepId}_${Date.now()}.zip`;

export const buildUnzipedDirectoryName = (stepId: number): string => String(stepId);

/** The plain path, as unpacking and the local server take it. */
export const unPrefixFileUri = (uri: string): string => `/${uri.replace(/^file:\/\/\//, '')}`;
