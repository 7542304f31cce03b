import { getErrorMessage } from '@/utils/errors';

export const logSizeError = (error: unknown): void =>
  console.warn('Error in getImageSourceSize', getErrorMessage(error));
