import type { UploadProgress } from '@/modules/media/types';

export type UploadState = 'waiting' | 'sending' | 'failed' | 'ready';

interface Upload {
  /** Nobody has a result that says otherwise. */
  hasFailed: boolean;
  progress?: UploadProgress;
  isPending: boolean;
}

export function getUploadState({ hasFailed, progress, isPending }: Upload): UploadState {
  if (progress?.percentage !== undefined) return 'sending';
  if (isPending) return 'waiting';
  return progress?.isRetry || progress?.hasError || hasFailed ? 'failed' : 'ready';
}
