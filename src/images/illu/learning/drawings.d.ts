/**
 * Gives the default import of an SVG file the type PackagedPicture.
 */
declare module '*.svg' {
  import type { PackagedPicture } from '@/platform/pictures/types';

  const picture: PackagedPicture;
  export default picture;
}
