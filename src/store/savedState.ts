import type { Storage } from '@/platform/storage/types';
import { type Entries, PREFIX, toEntries, VERSION_ENTRY } from './entries';
import { type Migration, type SavedSlices, VERSION } from './migrations';
import { readSaved } from './readSaved';
import type { SavedSlice } from './types';

export interface Persistor {
  /** Settled once the saved slices are in place, or when it is clear that there are none to be had. */
  restored: Promise<void>;
  /** Writes what is pending now; done when it is written. */
  flush(): Promise<void>;
}

interface Options {
  storage: Storage;
  slices: Record<string, SavedSlice>;
  getState(): object;
  /** Puts restored slices in the place of the initial ones. */
  restore(slices: SavedSlices): void;
  subscribe(listener: () => void): void;
  onHidden(callback: () => void): void;
  report(error: unknown): void;
  /** Others than the app's own. */
  migrations?: Record<number, Migration>;
}

const WRITE_DELAY = 100;

/** Keeps the saved slices in the storage: restores them once, then writes whatever changes. */
export function keepState({ storage, slices, report, migrations, ...store }: Options): Persistor {
  const names = Object.keys(slices).filter((name) => slices[name]?.saved);
  const urgent = names.filter((name) => slices[name]?.saved === 'at once');

  const current = () => store.getState() as SavedSlices;
  const initial = current();
  /** The slices as the storage holds them. A slice that it does not hold stands for the initial one. */
  let held: SavedSlices = {};
  let obsolete: Entries = {};
  /** Before the restore has ended, a write would put initial slices in the place of saved ones. */
  let mayWrite = false;
  let lastWrite: Promise<unknown> = Promise.resolve();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isFailing = false;

  const isChanged = (name: string) => current()[name] !== (held[name] ?? initial[name]);

  async function write(): Promise<void> {
    if (!mayWrite) return;
    const state = current();
    const emptied = obsolete;
    const changed = names.filter(isChanged);
    const entries: Entries = { ...emptied };
    for (const name of changed) {
      Object.assign(entries, toEntries(name, held[name], state[name], slices[name]?.inParts));
    }
    if (Object.keys(entries).length === 0) return;

    entries[VERSION_ENTRY] = VERSION;
    await storage.write(Object.fromEntries(Object.entries(entries).map(([entry, value]) => [PREFIX + entry, value])));
    for (const name of changed) held[name] = state[name];
    if (obsolete === emptied) obsolete = {};
  }

  function flush(): Promise<void> {
    const turn = lastWrite.then(write);
    lastWrite = Promise.allSettled([turn]);
    return turn;
  }

  /** A full storage fails at every change: one report is enough until it works again. */
  async function settle(written: Promise<void>): Promise<void> {
    try {
      await written;
      isFailing = false;
    } catch (error) {
      if (!isFailing) report(error);
      isFailing = true;
    }
  }

  function onChange(): void {
    if (!mayWrite) return;
    if (urgent.some(isChanged)) settle(flush());
    else if (!timer && names.some(isChanged)) {
      timer = setTimeout(() => {
        timer = undefined;
        settle(flush());
      }, WRITE_DELAY);
    }
  }

  async function restore(): Promise<void> {
    try {
      const saved = await readSaved(storage, slices, migrations);
      held = saved.unchanged;
      obsolete = saved.obsolete;
      store.restore(saved.slices);
      mayWrite = true;
      if (saved.damaged.length > 0) report(new Error(`Saved slices that cannot be read: ${saved.damaged.join(', ')}`));
      settle(flush());
    } catch (error) {
      // Nothing is written in this run, so that what is saved stays as it was.
      report(error);
    }
  }

  const restored = restore();
  // A write that is asked for before waits until it may happen.
  lastWrite = restored;
  store.subscribe(onChange);
  // A page that is being closed does not wait for the write before: the storage keeps the order of both.
  store.onHidden(() => settle(write()));
  return { restored, flush };
}
