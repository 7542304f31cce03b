import type { UploadProgress } from '@/modules/media/types';
import type { UploadedFile } from '@/modules/steps/types';

export type UploadState = 'waiting' | 'sending' | 'failed' | 'ready';

interface Upload {
  file: UploadedFile;
  progress?: UploadProgress;
  isPending: boolean;
}

/** What was cut off with the app has left a record, but no flags. Without an address it never arrived. */
export const hasFailedBefore = ({ isRetry, url }: UploadedFile): boolean => Boolean(isRetry) || !url;

export function getUploadState({ file, progress, isPending }: Upload): UploadState {
  if (progress?.percentage !== undefined) return 'sending';
  if (isPending) return 'waiting';
  const hasFailed = progress?.isRetry || progress?.hasError || hasFailedBefore(file);
  return hasFailed ? 'failed' : 'ready';
}
