import { getFileExtensionFromUri, HEIC_EXTENSIONS } from '@/modules/media/fileTypes';
import { getImageSourceSize } from '@/platform/pictures';
import { convertToJpeg } from '@/platform/pictures/convertToJpeg';
import type { Size } from './fitPicture';

export interface OpenPicture {
  uri: string;
  size: Size;
}

const measure = (uri: string): Promise<OpenPicture | undefined> =>
  new Promise((resolve) => {
    getImageSourceSize(
      uri,
      (width, height) => resolve({ uri, size: { width, height } }),
      () => resolve(undefined),
    );
  });

/** By the address of the picture. They stay as long as the app runs, and take a while to make. */
const jpegs = new Map<string, string>();

/** Nothing for a picture that cannot be shown. Few browsers know HEIC: they get a JPEG of it. */
export async function openPicture(uri: string): Promise<OpenPicture | undefined> {
  const extension = getFileExtensionFromUri(uri)?.toLowerCase() ?? '';
  const picture = await measure(uri);
  if (picture || !HEIC_EXTENSIONS.includes(extension)) return picture;

  const jpeg = jpegs.get(uri) ?? (await convertToJpeg(uri, 'picture.jpg'));
  jpegs.set(uri, jpeg);
  return measure(jpeg);
}
