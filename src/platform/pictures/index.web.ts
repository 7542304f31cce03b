import { stripQueryString } from '@/utils/addresses';
import { logSizeError } from './logSizeError';
import type { CacheImage, ClearKeptPictures, GetImageSourceSize, GetPictureAddress } from './types';

/** Where the bundler puts the app's own pictures. */
const PACKAGED = '/assets/';

export const getPictureAddress: GetPictureAddress = (source) => {
  const uri = typeof source === 'number' ? '' : (source.uri ?? '');
  return uri.startsWith(PACKAGED) ? '' : uri;
};

export const cacheImage: CacheImage = (uri) => {
  if (!uri) return;
  // The browser keeps what it has fetched by its own rules.
  const picture = new Image();
  picture.onerror = () => console.warn('Error in cacheImage', stripQueryString(uri));
  picture.src = uri;
};

export const clearKeptPictures: ClearKeptPictures = async () => undefined;

export const getImageSourceSize: GetImageSourceSize = (uri, onSize, onFailure = logSizeError) => {
  const picture = new Image();
  const fail = () => onFailure(new Error(`No picture with a size at ${stripQueryString(uri)}`));
  picture.onload = () => {
    const { naturalWidth, naturalHeight } = picture;
    // Some drawings have none.
    if (naturalWidth && naturalHeight) onSize(naturalWidth, naturalHeight);
    else fail();
  };
  picture.onerror = fail;
  picture.src = uri;
};
