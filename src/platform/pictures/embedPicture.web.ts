import { findFile } from '@/platform/files/browserFiles';
import type { EmbedPicture } from './types';

export const embedPicture: EmbedPicture = async (uri) => {
  const file = await findFile(uri);
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
};
