import type { ImageContentFit } from 'expo-image';
import type { ResizeMode } from './types';

/** The picture view's own names. */
export const CONTENT_FITS: Record<ResizeMode, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
  none: 'none',
};
