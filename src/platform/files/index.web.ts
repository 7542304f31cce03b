import { findFile, openFile, openFolder, readPath } from './browserFiles';
import { moveFolder } from './moveFolder';
import type { Files } from './types';

const MISSING = ['NotFoundError', 'TypeMismatchError'];

/** What was looked for in vain is nothing. */
const ifThere = <Found>(search: Promise<Found>): Promise<Found | undefined> =>
  search.catch((error) => {
    if (error instanceof DOMException && MISSING.includes(error.name)) return undefined;
    throw error;
  });

export const files: Files = {
  getSize: async (uri) => (await ifThere(findFile(uri)))?.size,

  makeFolder: async (uri) => {
    const { folders, name } = readPath(uri);
    await openFolder([...folders, name], { create: true });
  },

  download: async (address, uri, headers) => {
    const { folders, name } = readPath(uri);
    const folder = await openFolder(folders);
    // Without the app's own headers, which the stores of files would have to allow one by one.
    const { ok, status, body } = await globalThis.fetch(address, { headers });
    if (!ok) return { uri, status };

    const isNew = !(await ifThere(folder.getFileHandle(name)));
    try {
      // The file has its new content only when all of it is there.
      const file = await folder.getFileHandle(name, { create: true });
      await (body ?? new Blob().stream()).pipeTo(await file.createWritable());
    } catch (error) {
      if (isNew) await ifThere(folder.removeEntry(name));
      throw error;
    }
    return { uri, status };
  },

  readPart: async (uri, start, end) => (await findFile(uri)).slice(start, end),

  readText: async (uri) => (await findFile(uri)).text(),

  writeText: async (uri, text) => {
    const file = await openFile(uri);
    await file.write(text);
    await file.close();
  },

  move: async (from, to) => {
    const { folders, name } = readPath(from);
    const file = await ifThere(openFolder(folders).then((folder) => folder.getFileHandle(name)));
    if (!file) return moveFolder(from, to);
    const target = readPath(to);
    await file.move(await openFolder(target.folders), target.name);
  },

  remove: async (uri) => {
    const { folders, name } = readPath(uri);
    const removal = openFolder(folders).then((folder) => folder.removeEntry(name, { recursive: true }));
    return ifThere(removal.then(() => true)).then(Boolean);
  },
};
