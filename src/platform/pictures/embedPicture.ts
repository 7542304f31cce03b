import { File } from 'expo-file-system';
import type { EmbedPicture } from './types';

export const embedPicture: EmbedPicture = async (uri) => {
  // A page finds out by itself what a photo is, but not that a text is a drawing.
  const type = /\.svg$/i.test(uri) ? 'svg+xml' : 'png';
  return `data:image/${type};base64,${await new File(uri).base64()}`;
};
