import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { stripQueryString } from '@/utils/addresses';
import { getErrorMessage } from '@/utils/errors';
import type { MediaKind } from './types';

/** As the paths of stored files begin. */
export const getRelativeDirectoryPath = (kind: MediaKind, screen: string): string => `${kind}/${screen}`;

export const getDirectoryPath = (kind: MediaKind, screen: string): string =>
  FILE_SYSTEM_PATH + getRelativeDirectoryPath(kind, screen);

/** The address of the copy on the device. Nothing after a failure. */
export async function downloadFile(
  fromUrl: string,
  toPath: string,
  onRefusal?: () => void,
): Promise<string | undefined> {
  try {
    const { uri, status } = await files.download(fromUrl, toPath);
    if (status >= 200 && status < 300) return uri;
    if (status === 401) onRefusal?.();
    throw new Error(`Status ${status}`);
  } catch (error) {
    // The query may be a signature.
    console.warn('Error in downloadFile: ', stripQueryString(fromUrl), getErrorMessage(error));
    return undefined;
  }
}

/** Whether there was one, and it is gone. */
export async function deleteFile(path: string): Promise<boolean> {
  try {
    if (await files.remove(path)) return true;
    throw new Error('There is no such file');
  } catch (error) {
    console.warn('Error in deleteFile', path, getErrorMessage(error));
    return false;
  }
}

/** The text in it. False when it cannot be read. */
export async function readFile(path: string): Promise<string | false> {
  try {
    return await files.readText(path);
  } catch (error) {
    console.warn('Error in readAsStringAsync', path, getErrorMessage(error));
    return false;
  }
}
