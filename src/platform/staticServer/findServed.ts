import { findFile, openFolder, readPath } from '@/platform/files/browserFiles';
import { leadsOut, toAddress } from '@/platform/files/names';
import { contentTypeOf } from './contentTypes';

/** Nothing of it is read. */
const withType = (file: File): Blob => file.slice(0, file.size, contentTypeOf(file));

/** A file of the folder, by the path that a page has asked for. */
export async function findServed(folder: string, pathname: string): Promise<Blob> {
  const path = pathname
    .replace(/^\/+/, '')
    .replace(/\/$|^$/, '$&index.html')
    .replace(/(?:%[\da-f]{2})+/gi, (bytes) => decodeURIComponent(bytes));
  if (leadsOut(path)) throw new Error(`${path} lies outside`);
  return withType(await findFile(toAddress(folder, path)));
}

async function listFolder(folder: FileSystemDirectoryHandle, path: string): Promise<[path: string, file: Blob][]> {
  const found: Promise<[string, Blob][]>[] = [];
  for await (const [name, entry] of folder) {
    const plainName = path + decodeURIComponent(name);
    if (entry instanceof FileSystemDirectoryHandle) found.push(listFolder(entry, `${plainName}/`));
    else if (entry instanceof FileSystemFileHandle)
      found.push(entry.getFile().then((file) => [[plainName, withType(file)]]));
  }
  return (await Promise.all(found)).flat();
}

/** All files of one of the folders in it, by their plain names. */
export async function listServed(folder: string, name: string): Promise<[path: string, file: Blob][]> {
  if (leadsOut(name)) throw new Error(`${name} lies outside`);
  const { folders, name: last } = readPath(toAddress(folder, name));
  return listFolder(await openFolder([...folders, last]), '');
}
