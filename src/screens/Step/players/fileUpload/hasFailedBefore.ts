import type { UploadedFile } from '@/modules/steps/types';

/** An upload that ended with the app has left a record without an address, and no flag tells of it. */
export const hasFailedBefore = ({ isRetry, url }: UploadedFile): boolean => Boolean(isRetry) || !url;
