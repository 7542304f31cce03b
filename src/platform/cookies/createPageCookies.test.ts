import type { Cookies } from '@preeternal/react-native-cookie-manager';
import { createPageCookies } from './createPageCookies';

const cookie = (name: string, value: string, domain = 'a.example') => ({ [name]: { name, value, domain, path: '/' } });

/** A device with the cookies that its pages have by address, and with what has been saved. */
function createDevice(pages: Record<string, Cookies>) {
  const entries = new Map<string, string>();
  const given: [url: string, value: string][] = [];
  const clearStores = jest.fn(async () => true);
  const cookies = createPageCookies(
    {
      get: async (url) => pages[url] ?? {},
      set: async (url, { value }) => {
        if (value === 'refused') throw new Error('The domain does not fit');
        given.push([url, value]);
      },
      clearAllStores: clearStores,
    },
    {
      read: async (name) => entries.get(name) ?? null,
      write: async (name, secret) => {
        if (secret === null) entries.delete(name);
        else if (Buffer.byteLength(secret) > 2048) throw new Error('Too long');
        else entries.set(name, secret);
      },
    },
  );
  const restore = async () => {
    given.length = 0;
    await cookies.restore();
    return given;
  };
  return { cookies, clearStores, entries, restore };
}

const warn = jest.spyOn(console, 'warn').mockReturnValue();

test('the later page wins over the one before, and both over what was saved', async () => {
  const { cookies, restore } = createDevice({
    'https://old.example/': { ...cookie('a', 'old'), ...cookie('b', 'old'), ...cookie('c', 'old', '.old.example') },
    'https://a.example/1': { ...cookie('a', 'first'), ...cookie('b', 'first') },
    'https://a.example/2': cookie('a', 'second'),
    // Older systems tell no more.
    'https://b.example/x?y': { d: { name: 'd', value: 'bare' } },
  });
  await cookies.save(['https://old.example/']);
  // Two pages that are closed in quick succession.
  await Promise.all([
    cookies.save(['https://a.example/1', 'https://a.example/2']),
    cookies.save(['https://b.example/x?y']),
  ]);
  expect(await restore()).toEqual([
    ['https://a.example/', 'second'],
    ['https://a.example/', 'first'],
    ['https://old.example/', 'old'],
    ['https://b.example/', 'bare'],
  ]);
});

test('a long record of any letters comes back whole, and nothing of it stays', async () => {
  const value = 'é😀x'.repeat(3000);
  const { cookies, entries, restore } = createDevice({ 'https://a.example/': cookie('a', value) });
  await cookies.save(['https://a.example/']);
  expect(await restore()).toEqual([['https://a.example/', value]]);

  // What the system has cut off in the middle of a change counts as nothing.
  entries.delete('sso_cookies.0');
  expect(await restore()).toEqual([]);
  await cookies.forgetSaved();
  expect(entries.size).toBe(0);
});

test('whoever clears the cookies hears that it failed, and the next one who saves does not wait for ever', async () => {
  const { cookies, clearStores, restore } = createDevice({ 'https://a.example/': cookie('a', 'value') });
  clearStores.mockRejectedValueOnce(new Error('The store is locked'));
  const clearing = cookies.clear();
  const saving = cookies.save(['https://a.example/']);
  await expect(clearing).rejects.toThrow('The store is locked');
  await saving;
  await cookies.clear();
  expect(clearStores).toHaveBeenCalledTimes(2);
  expect(await restore()).toEqual([['https://a.example/', 'value']]);
});

test('a refused cookie is logged, and the others are restored', async () => {
  const { cookies, restore } = createDevice({
    'https://a.example/': { ...cookie('a', 'refused'), ...cookie('b', 'fine') },
  });
  await cookies.save(['https://a.example/']);
  expect(await restore()).toEqual([['https://a.example/', 'fine']]);
  expect(warn).toHaveBeenCalledWith('Error while retrieving cookies', 'The domain does not fit');
});
