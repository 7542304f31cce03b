import { BlobWriter, TextReader, ZipWriter } from '@zip.js/zip.js';
import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import { addPickedFile } from '@/platform/files/pickedFiles';
import { archive } from '.';

jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));

const FOLDER = `${FILE_SYSTEM_PATH}new`;

async function pack(names: string[]): Promise<Blob> {
  const writer = new ZipWriter(new BlobWriter(), { useWebWorkers: false, dataDescriptor: false });
  for (const name of names) await writer.add(name, new TextReader(name));
  return writer.close();
}

const unpack = (packed: Blob) => archive.unpack(addPickedFile(new File([packed], 'a.zip')), FOLDER);

let listFiles: () => string[];
beforeEach(() => {
  listFiles = startMemoryFiles();
});

test('the files of an archive are found by their names', async () => {
  await unpack(await pack(['index.html', 'a\\Größe 2.html', 'b/', 'b/100%?.txt']));
  expect(listFiles()).toHaveLength(3);
  expect(await files.readText(`${FOLDER}/a/Größe 2.html`)).toBe('a\\Größe 2.html');
  expect(await files.readText(`${FOLDER}/b/100%25%3F.txt`)).toBe('b/100%?.txt');
});

test.each(['../other/index.html', 'a\\..\\..\\index.html', '/index.html', 'C:\\index.html'])(
  'nothing is written of an archive that holds "%s"',
  async (name) => {
    const write = jest.spyOn(files, 'makeFolder');
    await expect(unpack(await pack(['index.html', name]))).rejects.toThrow('Unsafe filename');
    expect(write).not.toHaveBeenCalled();
  },
);

test('nothing stays of an archive with a damaged file', async () => {
  const packed = new Uint8Array(await (await pack(['index.html', 'last.html'])).arrayBuffer());
  // The files come first, then the list of their names.
  const end = Buffer.from(packed).indexOf('PK\x01\x02');
  packed.fill(0, end - 2, end);
  await expect(unpack(new Blob([packed]))).rejects.toThrow();
  expect(listFiles()).toEqual([]);
});
