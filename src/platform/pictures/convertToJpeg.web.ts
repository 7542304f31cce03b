import { addPickedFile, findPickedFile } from '@/platform/files/pickedFiles';
import type { ConvertToJpeg } from './types';

/** Of the same quality as what the camera makes. */
const QUALITY = 0.9;

export const convertToJpeg: ConvertToJpeg = async (uri, name) => {
  const file = findPickedFile(uri);
  if (!file) throw new Error('Only picked files can be converted');
  const { heicTo } = await import('heic-to/csp');
  const picture = await heicTo({ blob: file, type: 'image/jpeg', quality: QUALITY });
  return addPickedFile(new File([picture], name, { type: 'image/jpeg' }));
};
