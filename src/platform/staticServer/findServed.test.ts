import { files } from '@/platform/files';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { startMemoryFiles } from '@/platform/files/memoryFiles';
import { toAddress } from '@/platform/files/names';
import { findServed, listServed } from './findServed';

jest.mock('@/platform/files/fileSystemPath', () => ({ FILE_SYSTEM_PATH: 'http://localhost/_device/' }));

const FOLDER = `${FILE_SYSTEM_PATH}scorm`;

beforeEach(async () => {
  startMemoryFiles();
  for (const path of ['scorm/index.html', 'scorm/7/Größe 2.html', 'scorm/7/100%.JS', 'scorm/7/a/b.xml', 'secret.txt']) {
    await files.writeText(toAddress(FILE_SYSTEM_PATH.replace(/\/$/, ''), path), path);
  }
});

test.each([
  ['/', 'scorm/index.html', 'text/html'],
  ['/7/Gr%C3%B6%C3%9Fe%202.html', 'scorm/7/Größe 2.html', 'text/html'],
  ['/7/%47r%c3%b6%c3%9fe%202%2ehtml', 'scorm/7/Größe 2.html', 'text/html'],
  ['/7/100%.JS', 'scorm/7/100%.JS', 'text/javascript'],
  ['/7/100%25.JS', 'scorm/7/100%.JS', 'text/javascript'],
])('%s is %s, as %s', async (asked, path, type) => {
  const file = await findServed(FOLDER, asked);
  expect(file.type).toBe(type);
  expect(await file.text()).toBe(path);
});

test.each(['/7', '/7/none.html', '/../secret.txt', '/%2e%2e/secret.txt', '/7/..%2f..%2fsecret.txt', '/%E4.html'])(
  'there is no file at %s',
  async (asked) => {
    await expect(findServed(FOLDER, asked)).rejects.toThrow();
  },
);

test('the files of a folder are listed by their plain names, and none outside of it', async () => {
  const names = (await listServed(FOLDER, '7')).map(([name]) => name);
  expect(names.sort()).toEqual(['100%.JS', 'Größe 2.html', 'a/b.xml']);
  await expect(listServed(FOLDER, '..')).rejects.toThrow();
});
