import { files } from '@/platform/files';
import { findFile } from '@/platform/files/browserFiles';
import { openFile } from '@/platform/files/fillFile';
import { toAddress } from '@/platform/files/names';
import type { Archive } from './types';

interface Part {
  offset: number;
  size: number;
}

/** Its parts are read when they are needed, and never the whole archive. */
const readParts = (archive: File) => ({
  size: archive.size,
  get readable() {
    return archive.stream();
  },
  readUint8Array: async (start: number, length: number) =>
    new Uint8Array(await archive.slice(start, start + length).arrayBuffer()),
  createReadable: ({ offset, size }: Part) => archive.slice(offset, offset + size).stream(),
});

export const archive: Archive = {
  unpack: async (uri, folder) => {
    const { ZipReader } = await import('@zip.js/zip.js/lib/zip-core-reader.js');
    const reader = new ZipReader(readParts(await findFile(uri)), { useWebWorkers: false, checkCrc32: true });
    // The reader refuses names that lead out. Windows writes the other slash.
    const entries = await reader.getEntries({ normalizeFilename: (name) => name.replaceAll('\\', '/') });
    const queue = entries.values();
    const unpackNext = async () => {
      for (const entry of queue) {
        if (entry.directory) continue;
        const file = await openFile(toAddress(folder, entry.filename));
        await entry.getData(file).catch(async (error) => {
          // The reader lets go only of what it has begun to fill. What is held cannot be removed.
          await file.abort().catch(() => undefined);
          throw error;
        });
      }
    };
    await files.makeFolder(folder);
    // Opening a file takes longer than filling it.
    const lines = [unpackNext(), unpackNext(), unpackNext(), unpackNext()];
    try {
      await Promise.all(lines);
    } catch (error) {
      // The other lines end too, or they would write into what is removed.
      entries.length = 0;
      await Promise.allSettled(lines);
      await files.remove(folder);
      throw error;
    }
    return folder;
  },
};
