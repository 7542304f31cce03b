import type { Cookie, Cookies } from '@preeternal/react-native-cookie-manager';
import type { SecureStorage } from '@/platform/secureStorage/types';
import { doNothing } from '@/utils/doNothing';
import { getErrorMessage } from '@/utils/errors';
import { createLongSecret } from './createLongSecret';
import type { PageCookies } from './types';

/** The system's own. */
export interface CookieStore {
  get(url: string): Promise<Cookies>;
  set(url: string, cookie: Cookie): Promise<unknown>;
  clearAllStores(): Promise<unknown>;
}

const toAscii = (json: string): string =>
  json.replace(/[\u0080-\uffff]/g, (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`);

const warn = (text: string) => (error: unknown) => console.warn(text, getErrorMessage(error));

const warnOfRestore = warn('Error while retrieving cookies');

export function createPageCookies(store: CookieStore, secureStorage: SecureStorage): PageCookies {
  const secret = createLongSecret(secureStorage, 'sso_cookies');
  const readSaved = async (): Promise<Cookies> => JSON.parse((await secret.read()) || '{}');

  async function readPage(url: string): Promise<Cookies> {
    const { hostname } = new URL(url);
    const cookies = Object.values(await store.get(url));
    // Older systems tell no more than name and value.
    const complete = cookies.map((cookie) => ({
      ...cookie,
      domain: cookie.domain || hostname,
      path: cookie.path || '/',
    }));
    return Object.fromEntries(complete.map((cookie) => [cookie.name, cookie]));
  }

  async function giveBack(cookie: Cookie): Promise<void> {
    // ".example.com" is that host and all below it.
    const host = cookie.domain?.replace(/^\./, '');
    // One that is refused does not keep the others waiting.
    await store.set(`https://${host}${cookie.path}`, cookie).catch(warnOfRestore);
  }

  let last = Promise.resolve();
  /** Pages that are closed in quick succession would save over each other. */
  function inTurn(task: () => Promise<unknown>, onError: (error: unknown) => void): Promise<void> {
    last = last.then(task).then(doNothing, onError);
    return last;
  }

  return {
    restore: () => inTurn(async () => Promise.all(Object.values(await readSaved()).map(giveBack)), warnOfRestore),

    save: (addresses) =>
      inTurn(async () => {
        const found = await Promise.all(Array.from(addresses, readPage));
        const all = [await readSaved(), ...found].flatMap((cookies) => Object.entries(cookies));
        await secret.write(toAscii(JSON.stringify(Object.fromEntries(all))));
      }, warn('Error when getting cookies')),

    forgetSaved: () => inTurn(() => secret.write(''), warn('Error when removing cookies')),

    clear: async () => {
      const clearing = last.then(() => store.clearAllStores());
      last = clearing.then(doNothing, doNothing);
      await clearing;
    },
  };
}
