import type { UploadProgress } from '@/modules/media/types';
import type { UploadedFile } from '@/modules/steps/types';

export type UploadState = 'waiting' | 'sending' | 'failed' | 'ready';

interface Upload {
  file: UploadedFile;
  progress?: UploadProgress;
  isPending: boolean;
  /** Any file is on its way. The results of all are stored at the end. */
  isUploading: boolean;
}

/** What was cut off with the app has left a record, but no flags. Without an address it never arrived. */
export const hasFailedBefore = ({ isRetry, url }: UploadedFile, isUploading: boolean): boolean =>
  Boolean(isRetry) || !(url || isUploading);

export function getUploadState({ file, progress, isPending, isUploading }: Upload): UploadState {
  if (progress?.percentage !== undefined) return 'sending';
  if (isPending) return 'waiting';
  const hasFailed = progress?.isRetry || progress?.hasError || hasFailedBefore(file, isUploading);
  return hasFailed ? 'failed' : 'ready';
}
