import { files } from '.';
import { openFolder } from './browserFiles';
import { FILE_SYSTEM_PATH } from './fileSystemPath';
import { startMemoryFiles } from './memoryFiles';

jest.mock('./fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));

const [NEW, OLD] = [`${FILE_SYSTEM_PATH}new`, `${FILE_SYSTEM_PATH}old`];

/** Their text is their address. */
const write = (addresses: string[]) => Promise.all(addresses.map((address) => files.writeText(address, address)));

test('a folder takes the place of another one whole, or not at all', async () => {
  const listFiles = startMemoryFiles();
  await write([`${OLD}/index.html`, `${OLD}/page/old.html`, `${NEW}/index.html`, `${NEW}/page/new.html`]);

  for (const [folder, name] of [
    ['old', 'old.html'],
    ['new', 'new.html'],
  ] as const) {
    const file = await (await openFolder([folder, 'page'])).getFileHandle(name);
    jest.spyOn(file, 'move').mockRejectedValueOnce(new Error('It is in use'));
    await expect(files.move(NEW, OLD)).rejects.toThrow('It is in use');
    const others = listFiles().filter((path) => !path.startsWith('new/'));
    expect(others.sort()).toEqual(['old/index.html', 'old/page/old.html']);
    expect(await files.readText(`${OLD}/index.html`)).toBe(`${OLD}/index.html`);
  }

  await write([`${NEW}/index.html`]);
  await files.move(NEW, OLD);
  expect(listFiles().sort()).toEqual(['old/index.html', 'old/page/new.html']);
  expect(await files.readText(`${OLD}/index.html`)).toBe(`${NEW}/index.html`);
});
