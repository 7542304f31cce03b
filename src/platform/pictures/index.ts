import { Image } from 'expo-image';
import { getErrorMessage } from '@/utils/errors';
import type { CacheImage } from './types';

export const cacheImage: CacheImage = (uri) => {
  if (!uri) return;
  Image.prefetch(uri).catch((error) => console.warn('Error in cacheImage', uri, getErrorMessage(error)));
};
