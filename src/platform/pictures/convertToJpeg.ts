import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { ConvertToJpeg } from './types';

export const convertToJpeg: ConvertToJpeg = async (uri) => {
  const picture = await ImageManipulator.manipulate(uri).renderAsync();
  const { uri: converted } = await picture.saveAsync({ format: SaveFormat.JPEG });
  return converted;
};
