import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

type Picture = Parameters<typeof ImageManipulator.manipulate>[0];

/** Resolves to the new file's address. The picture is a file, or one that the system holds in its memory. */
export async function saveAsJpeg(picture: Picture): Promise<string> {
  const drawn = await ImageManipulator.manipulate(picture).renderAsync();
  const { uri } = await drawn.saveAsync({ format: SaveFormat.JPEG });
  return uri;
}
