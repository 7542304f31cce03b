import { findFile } from '@/platform/files/browserFiles';
import { addPickedFile } from '@/platform/files/pickedFiles';
import type { ConvertToJpeg } from './types';

/** Of the same quality as what the camera makes. */
const QUALITY = 0.9;

export const convertToJpeg: ConvertToJpeg = async (uri, name) => {
  const blob = await findFile(uri);
  const { heicTo } = await import('heic-to/csp');
  const picture = await heicTo({ blob, type: 'image/jpeg', quality: QUALITY });
  return addPickedFile(new File([picture], name, { type: 'image/jpeg' }));
};
