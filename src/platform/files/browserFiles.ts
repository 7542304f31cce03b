import { FILE_SYSTEM_PATH } from './fileSystemPath';
import { findPickedFile } from './pickedFiles';

/** Folders, and the name at their end, as the service worker reads them from a request: encoded. */
export function readPath(uri: string): { folders: string[]; name: string } {
  const { origin, pathname } = new URL(uri);
  const address = origin + pathname;
  const folders = address.slice(FILE_SYSTEM_PATH.length).split('/').filter(Boolean);
  const name = folders.pop();
  if (!name || !address.startsWith(FILE_SYSTEM_PATH)) throw new Error(`Not below the app's folder: ${uri}`);
  return { folders, name };
}

/** Some browsers keep no files in a private window. There is nothing to be found then. */
async function openRoot(): Promise<FileSystemDirectoryHandle> {
  try {
    return await navigator.storage.getDirectory();
  } catch (error) {
    throw new DOMException(`The browser keeps no files: ${error}`, 'NotFoundError');
  }
}

export async function openFolder(names: string[], options?: FileSystemGetDirectoryOptions) {
  let folder = await openRoot();
  for (const name of names) folder = await folder.getDirectoryHandle(name, options);
  return folder;
}

/** A picked file, or one on the device. Nothing of it is read before somebody needs it. */
export async function findFile(uri: string): Promise<File> {
  const picked = findPickedFile(uri);
  if (picked) return picked;
  const { folders, name } = readPath(uri);
  const folder = await openFolder(folders);
  return (await folder.getFileHandle(name)).getFile();
}
