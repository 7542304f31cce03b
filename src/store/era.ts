import type { Storage } from '@/platform/storage/types';
import type { Entries } from './entries';

const PREFIX = 'era:';

/** How many eras a tab may sleep through. */
const REMEMBERED = 50;

const toKey = (era: number): string => PREFIX + era;

/**
 * An era lasts from one sign-in or sign-out to the next, in whichever tab that happens. A shared storage takes entries of
 * the latest era alone: a tab that has yet to hear of a sign-out cannot bring the session back, not even while it closes.
 */
export function createEra(storage: Storage) {
  let number = 0;

  return {
    /** To be done before anything of the era is read. */
    async enter(): Promise<void> {
      if (!storage.isShared) return;
      const begun = (await storage.keys()).filter((key) => key.startsWith(PREFIX));
      number = Math.max(0, ...begun.map((key) => Number(key.slice(PREFIX.length))));
    },

    /** Rejects when another tab has begun the next era. */
    async write(entries: Entries, isNew: boolean): Promise<void> {
      if (!isNew) {
        await storage.write(entries, toKey(number + 1));
        return;
      }
      // At once, since other writes may follow before this one has ended.
      number += 1;
      try {
        const marks = { [toKey(number)]: 'begun', [toKey(number - REMEMBERED)]: undefined };
        await storage.write({ ...entries, ...marks }, toKey(number));
      } catch (error) {
        number -= 1;
        throw error;
      }
    },

    hasEnded: async (): Promise<boolean> => (await storage.read(toKey(number + 1))) !== undefined,
  };
}
