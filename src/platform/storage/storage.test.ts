import { createTimeout } from '@/utils/createTimeout';
import { storage } from '.';
import { openInTime } from './openInTime';

test('a write takes effect whole or not at all, and removes what has no value', async () => {
  await storage.write({ a: { n: 1 }, b: 'text' });
  await storage.write({ a: undefined, c: 3 });
  expect(await storage.keys()).toEqual(['b', 'c']);

  await expect(storage.write({ b: 'other', c: { call: () => 0 } })).rejects.toThrow();
  expect(await storage.read('b')).toBe('text');
  expect(await storage.read('a')).toBeUndefined();
});

test('a database that fails to open is asked again, one that does not answer in time never', async () => {
  const open = jest.fn<Promise<object>, []>().mockRejectedValueOnce(new Error('busy'));
  open.mockImplementation(() => new Promise(() => undefined));
  const database = openInTime(open);
  await expect(database()).rejects.toThrow('busy');

  jest.useFakeTimers();
  const late = expect(database()).rejects.toThrow('The storage does not open');
  await jest.advanceTimersByTimeAsync(5000);
  await late;
  jest.useRealTimers();
  await expect(Promise.race([database(), createTimeout(50)])).rejects.toThrow('The storage does not open');
  expect(open).toHaveBeenCalledTimes(2);
});
