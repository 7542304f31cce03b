import type { UploadedFile } from '@/modules/steps/types';

/** What was cut off with the app has left a record, but no flags. Without an address it never arrived. */
export const hasFailedBefore = ({ isRetry, url }: UploadedFile): boolean => Boolean(isRetry) || !url;
