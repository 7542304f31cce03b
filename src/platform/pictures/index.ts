import { Image } from 'expo-image';
import { stripQueryString } from '@/utils/addresses';
import { getErrorMessage } from '@/utils/errors';
import { logSizeError } from './logSizeError';
import type { CacheImage, ClearKeptPictures, GetImageSourceSize, GetPictureAddress } from './types';

export const getPictureAddress: GetPictureAddress = (source) => (typeof source === 'number' ? '' : (source.uri ?? ''));

export const cacheImage: CacheImage = (uri) => {
  if (!uri) return;
  Image.prefetch(uri).catch((error) =>
    console.warn('Error in cacheImage', stripQueryString(uri), getErrorMessage(error)),
  );
};

export const clearKeptPictures: ClearKeptPictures = async () => {
  if (!(await Image.clearDiskCache())) throw new Error('The kept pictures could not be deleted');
};

export const getImageSourceSize: GetImageSourceSize = (uri, onSize, onFailure = logSizeError) => {
  // Through the picture view's own cache: the picture is fetched once, and a kept one answers without a network.
  Image.loadAsync({ uri }).then((picture) => {
    const { width, height, scale } = picture;
    picture.release();
    onSize(width * scale, height * scale);
  }, onFailure);
};
