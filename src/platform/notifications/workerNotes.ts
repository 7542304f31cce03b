/**
 * What the page and its worker (public/push.js) tell each other, also when only one of them runs. It lies in a cache: the
 * app's database has to be opened by the app first.
 */
const CACHE = 'notifications';

const addressOf = (name: string): string => `/notes/${name}`;

const open = async (): Promise<Cache | undefined> => globalThis.caches?.open(CACHE);

/** A number, a mark, or plain data. */
export const workerNotes = {
  async read(name: string): Promise<unknown> {
    const note = await (await open())?.match(addressOf(name));
    return note?.json();
  },

  async write(name: string, content: unknown): Promise<void> {
    await (await open())?.put(addressOf(name), Response.json(content));
  },

  /** Tells whether there was one. */
  async remove(name: string): Promise<boolean> {
    return (await (await open())?.delete(addressOf(name))) ?? false;
  },
};
