import { openDB } from 'idb';
import type { Storage } from './types';

const STORE = 'saved';

const forget = () => {
  opened = undefined;
};

const open = () =>
  openDB('tarvion', 1, {
    upgrade: (database) => void database.createObjectStore(STORE),
    terminated: forget,
  });

let opened: ReturnType<typeof open> | undefined;

/** Opened with the first use, and again after a failure. */
function database() {
  opened ??= open().catch((error) => {
    forget();
    throw error;
  });
  return opened;
}

export const storage: Storage = {
  keys: async () => (await (await database()).getAllKeys(STORE)).map(String),

  read: async (key) => (await database()).get(STORE, key),

  write: async (entries) => {
    const transaction = (await database()).transaction(STORE, 'readwrite');
    const store = transaction.objectStore(STORE);
    const requests: Promise<unknown>[] = [transaction.done];
    try {
      for (const [key, value] of Object.entries(entries)) {
        requests.push(value === undefined ? store.delete(key) : store.put(value, key));
      }
      // Without it the browser waits a turn, and a page that is just being closed loses the change.
      transaction.commit();
    } catch (error) {
      transaction.abort();
      await Promise.allSettled(requests);
      throw error;
    }
    await Promise.all(requests);
  },
};
