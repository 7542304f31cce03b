import { storage } from '.';

test('a write takes effect whole or not at all, and removes what has no value', async () => {
  await storage.write({ a: { n: 1 }, b: 'text' });
  await storage.write({ a: undefined, c: 3 });
  expect(await storage.keys()).toEqual(['b', 'c']);

  await expect(storage.write({ b: 'other', c: { call: () => 0 } })).rejects.toThrow();
  expect(await storage.read('b')).toBe('text');
  expect(await storage.read('a')).toBeUndefined();
});
