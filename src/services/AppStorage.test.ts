import { storage } from '@/platform/storage';
import { AppStorage } from './AppStorage';

const PREFIX = '@tarvion_app_storage_';

test('records are kept as JSON, texts as they are, each under the prefixed key', async () => {
  await AppStorage.storeItem('record', { a: 1 });
  await AppStorage.storeItem('Record', []);
  await AppStorage.storeItem('text', 'true');

  expect(await storage.read(`${PREFIX}record`)).toBe('{"a":1}');
  expect(await AppStorage.getItem('record')).toBe('{"a":1}');
  expect(await AppStorage.getItem('record', true)).toEqual({ a: 1 });
  expect(await AppStorage.getItem('Record', true)).toEqual([]);
  expect(await AppStorage.getItem('text')).toBe('true');
  expect(await AppStorage.getItem('absent')).toBeNull();
  expect(await AppStorage.getItem('absent', true)).toBeNull();
});

test.each([
  ['', 'value'],
  ['empty', ''],
  ['zero', 0],
  ['no', false],
  ['nothing', null],
])('nothing is stored for the key %p with the value %p', async (key, value) => {
  await AppStorage.storeItem(key, value);
  expect(await storage.keys()).not.toContain(PREFIX + key);
});

test('calls on one key take effect in their order, though a removal is not waited for', async () => {
  await AppStorage.storeItem('link', 'old');
  void AppStorage.removeItem('link');
  const afterRemoval = AppStorage.getItem('link');
  void AppStorage.storeItem('link', 'new');
  expect(await afterRemoval).toBeNull();
  expect(await AppStorage.getItem('link')).toBe('new');
});

test('no failure reaches the caller', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const log = jest.spyOn(console, 'log').mockImplementation();
  await AppStorage.storeItem('text', 'no JSON');
  expect(await AppStorage.getItem('text', true)).toBeUndefined();
  expect(warn).toHaveBeenCalledTimes(1);

  jest.spyOn(storage, 'write').mockRejectedValue(new Error('disk full'));
  await AppStorage.storeItem('key', 'value');
  expect(warn).toHaveBeenLastCalledWith(expect.stringMatching(/"key".*disk full/));
  await AppStorage.removeItem('key');
  await new Promise(setImmediate);
  expect(log).toHaveBeenCalledWith(expect.stringMatching(/"key".*disk full/));
});
