import { type IDBPObjectStore, openDB } from 'idb';
import { openInTime } from './openInTime';
import type { Storage } from './types';

const STORE = 'saved';

const database = openInTime((forget) =>
  openDB('tarvion', 1, {
    upgrade: (created) => void created.createObjectStore(STORE),
    terminated: forget,
  }),
);

/**
 * Safari keeps a page for a while after it was left, with the transactions that it has not ended. Those would keep the app's next page waiting, so each
 * is ended with its request, not with the answer.
 */
async function ask<Answer>(request: (store: IDBPObjectStore<unknown, [string], string>) => Answer): Promise<Answer> {
  const transaction = (await database()).transaction<string>(STORE);
  const answer = request(transaction.store);
  transaction.commit();
  return answer;
}

export const storage: Storage = {
  isShared: true,

  keys: async () => (await ask((store) => store.getAllKeys())).map(String),

  read: (key) => ask((store) => store.get(key)),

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
