import type { Storage } from '@/platform/storage/types';
import {
  type Entries,
  fromEntries,
  isStillWhole,
  PREFIX,
  REST_VERSION_ENTRY,
  sliceOf,
  toPieces,
  VERSION_ENTRY,
} from './entries';
import { type Migration, migrate, type SavedSlices, VERSION } from './migrations';
import type { SavedSlice } from './types';

export interface Saved {
  slices: SavedSlices;
  /** Those of the slices that lie in the storage just as they are. */
  unchanged: SavedSlices;
  /** Entries that a migration has emptied, and which version the rest is of. */
  migrated: Entries;
  /** Names of slices that could not be read. */
  damaged: string[];
}

async function readVersion(storage: Storage, entry: string): Promise<number | undefined> {
  // One damaged number is no reason to migrate, and so to drop, what is in order.
  const [version] = await Promise.allSettled([storage.read(PREFIX + entry)]);
  return version.status === 'fulfilled' && typeof version.value === 'number' ? version.value : undefined;
}

/** Each entry by itself: read together, one damaged entry would take all others with it. */
async function readEntries(storage: Storage, entries: string[]): Promise<Entries> {
  return Object.fromEntries(
    await Promise.all(entries.map(async (entry) => [entry, await storage.read(PREFIX + entry)] as const)),
  );
}

/** What lies beside a slice's own entry, one by one: a damaged piece takes no other with it. */
async function readEach(storage: Storage, entries: string[]): Promise<Entries> {
  const read = await Promise.allSettled(entries.map((entry) => storage.read(PREFIX + entry)));
  return Object.fromEntries(
    read.flatMap((outcome, index) => (outcome.status === 'fulfilled' ? [[entries[index], outcome.value]] : [])),
  );
}

const listEntries = async (storage: Storage): Promise<string[]> =>
  (await storage.keys()).filter((key) => key.startsWith(PREFIX)).map((key) => key.slice(PREFIX.length));

/** What the storage holds now of the pieces that all tabs write. */
export async function readPieces(storage: Storage, name: string): Promise<Record<string, object>> {
  const entries = (await listEntries(storage)).filter((entry) => entry !== name && sliceOf(entry) === name);
  return toPieces(name, await readEach(storage, entries));
}

/**
 * Reads the slices of the table. Once the `first` ones are read, whatever else the storage holds goes with the rest, and
 * is migrated with it.
 */
export async function readSaved(
  storage: Storage,
  table: Record<string, SavedSlice>,
  migrations?: Record<number, Migration>,
  first?: Record<string, SavedSlice>,
): Promise<Saved> {
  const all = await listEntries(storage);
  const found = all.filter((entry) => {
    const name = sliceOf(entry);
    return name !== VERSION_ENTRY && (first ? !(name in first) : name in table);
  });
  const names = new Set(found.map(sliceOf));
  const firstVersion = (await readVersion(storage, VERSION_ENTRY)) ?? VERSION;
  const restVersion = (await readVersion(storage, REST_VERSION_ENTRY)) ?? firstVersion;
  const version = first ? restVersion : firstVersion;

  const saved: Saved = { slices: {}, unchanged: {}, migrated: {}, damaged: [] };
  const readSlice = async (name: string) => {
    const slice = table[name];
    const ofSlice = found.filter((entry) => sliceOf(entry) === name);
    try {
      const entries = await (slice?.shared ? readEach : readEntries)(storage, ofSlice);
      saved.slices[name] = fromEntries(name, entries, slice);
      if (!isStillWhole(name, entries, slice)) saved.unchanged[name] = saved.slices[name];
      if (Object.keys(entries).length < ofSlice.length) saved.damaged.push(name);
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
    migrated: {
      // What could not be read this time may be read the next.
      ...Object.fromEntries(
        found
          .filter((entry) => !(sliceOf(entry) in migrated) && !saved.damaged.includes(sliceOf(entry)))
          .map((entry) => [entry, undefined]),
      ),
      [REST_VERSION_ENTRY]: first ? undefined : restVersion,
    },
    damaged: saved.damaged,
  };
}
