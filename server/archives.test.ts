import { Uint8ArrayReader, Uint8ArrayWriter, ZipReader } from '@zip.js/zip.js';
import { packFolder, readPackageFile } from './archives';

async function unpack(name: string): Promise<Map<string, Buffer>> {
  const files = new Map<string, Buffer>();
  for (const entry of await new ZipReader(new Uint8ArrayReader(await packFolder(name))).getEntries()) {
    if (entry.directory) throw new Error(`${entry.filename} is a folder`);
    files.set(entry.filename, Buffer.from(await entry.getData(new Uint8ArrayWriter())));
  }
  return files;
}

it.each(['hand-signals', 'radio-words'])(
  'packs all that the manifest of "%s" names, and nothing else',
  async (name) => {
    const files = await unpack(name);
    const manifest = String(files.get('imsmanifest.xml'));
    const named = [...manifest.matchAll(/<file href="([^"]+)"/g)].map(([, path = '']) => decodeURIComponent(path));

    expect([...files.keys()].sort()).toEqual([...named, 'imsmanifest.xml'].sort());
    expect(named).toContain('Größe 2.html');
    for (const [path, content] of files)
      expect(content.equals((await readPackageFile(name, path)) ?? Buffer.of())).toBe(true);
  },
);

it.each([
  ['hand-signals', '../radio-words/course.js'],
  ['hand-signals', '../../archives.ts'],
  ['hand-signals', '/etc/hostname'],
  ['hand-signals', ''],
  ['../documents', 'first.pdf'],
])('reads nothing outside of a package: %s, %s', async (name, path) => {
  expect(await readPackageFile(name, path)).toBeNull();
});
