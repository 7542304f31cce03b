import { openDB } from 'idb';
import { openInTime } from './openInTime';
import type { Storage } from './types';

const STORE = 'saved';

const database = openInTime((forget) =>
  openDB('tarvion', 1, {
    upgrade: (created) => void created.createObjectStore(STORE),
    terminated: forget,
  }),
);

export const storage: Storage = {
  isShared: true,

  keys: async () => (await (await database()).getAllKeys(STORE)).map(String),

  read: async (key) => (await database()).get(STORE, key),

  write: async (entries, unless) => {
    const transaction = (await database()).transaction(STORE, 'readwrite');
    const store = transaction.objectStore(STORE);
    const requests: Promise<unknown>[] = [transaction.done];
    try {
      // An entry cannot be added twice: that fails the whole transaction, and nobody has to wait for an answer first.
      if (unless) requests.push(store.add('', unless), store.delete(unless));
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
