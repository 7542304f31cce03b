import type { CacheImage } from './types';

export const cacheImage: CacheImage = (uri) => {
  if (!uri) return;
  // The browser keeps what it has fetched by its own rules.
  const picture = new Image();
  picture.onerror = () => console.warn('Error in cacheImage', uri);
  picture.src = uri;
};
