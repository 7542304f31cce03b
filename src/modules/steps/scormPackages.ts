import { UploadType } from './constants';

/** Other standards than the one that the device can play, and addresses outside the platform. */
const ONLINE_ONLY: string[] = ['AICC', 'TINCAN', UploadType.Embed];

/** The standard that it can play may go without a name. */
export const isScormDownloadable = (uploadType: string | null | undefined): boolean =>
  typeof uploadType === 'string' && !ONLINE_ONLY.includes(uploadType);

/** A new name for each download of the same package. */
export const buildZipFileName = (stepId: number): string => `scorm_${stepId}_${Date.now()}.zip`;

export const buildUnzipedDirectoryName = (stepId: number): string => String(stepId);
