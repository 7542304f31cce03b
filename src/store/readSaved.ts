import type { Storage } from '@/platform/storage/types';
import { type Entries, fromEntries, isStillWhole, PREFIX, sliceOf, VERSION_ENTRY } from './entries';
import { type Migration, migrate, type SavedSlices, VERSION } from './migrations';
import type { SavedSlice } from './types';

export interface Saved {
  slices: SavedSlices;
  /** Those of the slices that lie in the storage just as they are. */
  unchanged: SavedSlices;
  /** Entries that a migration has emptied. */
  obsolete: Entries;
  /** Names of slices that could not be read. */
  damaged: string[];
}

async function readVersion(storage: Storage): Promise<number> {
  // One damaged number is no reason to migrate, and so to drop, what is in order.
  const [version] = await Promise.allSettled([storage.read(PREFIX + VERSION_ENTRY)]);
  return version.status === 'fulfilled' && typeof version.value === 'number' ? version.value : VERSION;
}

/** Each entry by itself: read together, one damaged entry would take all others with it. */
async function readEntries(storage: Storage, entries: string[]): Promise<Entries> {
  return Object.fromEntries(
    await Promise.all(entries.map(async (entry) => [entry, await storage.read(PREFIX + entry)] as const)),
  );
}

/** Reads the slices of the table, or, where the storage is of an older version, all that it holds. */
export async function readSaved(
  storage: Storage,
  table: Record<string, SavedSlice>,
  migrations?: Record<number, Migration>,
): Promise<Saved> {
  const keys = await storage.keys();
  const found = keys.filter((key) => key.startsWith(PREFIX)).map((key) => key.slice(PREFIX.length));
  const version = await readVersion(storage);
  const names = new Set(found.map(sliceOf));
  names.delete(VERSION_ENTRY);

  const saved: Saved = { slices: {}, unchanged: {}, obsolete: {}, damaged: [] };
  const readSlice = async (name: string) => {
    const inParts = table[name]?.inParts;
    try {
      const entries = await readEntries(
        storage,
        found.filter((entry) => sliceOf(entry) === name),
      );
      saved.slices[name] = fromEntries(name, entries, inParts);
      if (!isStillWhole(name, entries, inParts)) saved.unchanged[name] = saved.slices[name];
    } catch {
      saved.damaged.push(name);
    }
  };
  await Promise.all([...names].filter((name) => version < VERSION || table[name]?.saved).map(readSlice));
  if (version >= VERSION) return saved;

  const migrated = migrate(saved.slices, version, migrations);
  const isKept = ([name, slice]: [string, unknown]) => migrated[name] === slice;
  return {
    slices: Object.fromEntries(Object.entries(migrated).filter(([name]) => table[name]?.saved)),
    unchanged: Object.fromEntries(Object.entries(saved.unchanged).filter(isKept)),
    obsolete: Object.fromEntries(
      found.filter((entry) => !(sliceOf(entry) in migrated)).map((entry) => [entry, undefined]),
    ),
    damaged: saved.damaged,
  };
}
