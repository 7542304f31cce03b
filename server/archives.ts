import { readdir, readFile } from 'node:fs/promises';
import { join, relative, sep } from 'node:path';

const PACKAGES = join(__dirname, 'packages');

/** These files every package has. */
const COMMON = join(PACKAGES, 'common');

const archives = new Map<string, Promise<Buffer>>();

/** Where each file of a package lies, by its path in there. */
async function findFiles(name: string): Promise<Map<string, string>> {
  const files = new Map<string, string>();
  if (!/^[a-z-]+$/.test(name)) return files;

  for (const folder of [COMMON, join(PACKAGES, name)]) {
    const entries = await readdir(folder, { recursive: true, withFileTypes: true });
    for (const entry of entries.filter((one) => one.isFile())) {
      const file = join(entry.parentPath, entry.name);
      files.set(relative(folder, file).split(sep).join('/').normalize('NFC'), file);
    }
  }
  return files;
}

async function pack(name: string): Promise<Buffer> {
  const { Uint8ArrayReader, Uint8ArrayWriter, ZipWriter } = await import('@zip.js/zip.js');
  // Old readers cannot take a file whose size comes after it.
  const archive = new ZipWriter(new Uint8ArrayWriter(), { dataDescriptor: false, useWebWorkers: false });
  for (const [path, file] of await findFiles(name)) {
    await archive.add(path, new Uint8ArrayReader(await readFile(file)));
  }
  return Buffer.from(await archive.close());
}

/** The ZIP archive of a package. It is made for whoever asks first. */
export function packFolder(name: string): Promise<Buffer> {
  const archive = archives.get(name) ?? pack(name);
  archives.set(name, archive);
  return archive;
}

/** One file of a package. Only what its archive has can be read. */
export async function readPackageFile(name: string, path: string): Promise<Buffer | null> {
  const file = (await findFiles(name)).get(path);
  return file ? readFile(file) : null;
}
