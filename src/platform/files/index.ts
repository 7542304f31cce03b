import { Directory, File, FileMode } from 'expo-file-system';
import { createDownloadResumable } from 'expo-file-system/legacy';
import type { Files } from './types';

export const files: Files = {
  getSize: async (uri) => {
    const file = new File(uri);
    return file.exists ? file.size : undefined;
  },

  makeFolder: async (uri) => new Directory(uri).create({ intermediates: true, idempotent: true }),

  download: async (address, uri, headers) => {
    const { uri: unfinished } = new File(`${uri}.part`);
    try {
      // The newer way of this package tells no status, and its other old one never ends when a connection breaks off.
      const answer = await createDownloadResumable(address, unfinished, { headers }).downloadAsync();
      if (!answer) throw new Error('The download was cancelled');

      const { status } = answer;
      if (status >= 200 && status < 300) await new File(unfinished).move(new File(uri), { overwrite: true });
      return { uri, status };
    } finally {
      const rest = new File(unfinished);
      if (rest.exists) rest.delete();
    }
  },

  readPart: async (uri, start, end) => {
    // The file's own `slice` reads all of it first.
    const handle = new File(uri).open(FileMode.ReadOnly);
    try {
      handle.offset = start;
      return handle.readBytes(end - start);
    } finally {
      handle.close();
    }
  },

  readText: (uri) => new File(uri).text(),

  remove: async (uri) => {
    const found = [new File(uri), new Directory(uri)].find(({ exists }) => exists);
    found?.delete();
    return Boolean(found);
  },
};
