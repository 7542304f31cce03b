import type { Storage } from '@/platform/storage/types';
import type { Tabs } from '@/platform/tabs/types';
import type { Visibility } from '@/platform/visibility/types';
import { recoverFromCrashes } from './crashes';
import { type Entries, PREFIX, REST_VERSION_ENTRY, toEntries, VERSION_ENTRY } from './entries';
import { createEra } from './era';
import { layOver } from './layOver';
import { type Migration, type SavedSlices, VERSION } from './migrations';
import { readPieces, readSaved, type Saved } from './readSaved';
import { takeOver, withShared } from './sharedEntries';
import type { SavedSlice } from './types';

/** Gives restored slices as they are after all that has happened since the start. */
type CatchUp = (restored: SavedSlices) => SavedSlices;

export interface Persistor {
  /** Settled once the saved slices are in place, or when it is clear that there are none to be had. */
  restored: Promise<void>;
  /** Slices join. Nothing of them is written before somebody calls what this gives: it restores them, too. */
  add(slices: Record<string, SavedSlice>, catchUp: CatchUp): () => Promise<void>;
  /** Writes what is pending now, of all slices or of one alone; done when it is written, and fails when it cannot be. */
  flush(name?: string): Promise<void>;
  /** Takes over what other tabs have written of the slice; done when it is in place. */
  refresh(name: string): Promise<void>;
  /** Reads single slices of those that have joined, ahead of all others. Undefined once they are restored. */
  peek(names: string[]): Promise<SavedSlices> | undefined;
}

interface Options {
  storage: Storage;
  slices: Record<string, SavedSlice>;
  getState(): object;
  /** Puts restored slices in the place of the initial ones. */
  restore(slices: SavedSlices): void;
  subscribe(listener: () => void): void;
  isSignedIn(): boolean;
  /** Starts the app anew. */
  restart(): void;
  visibility: Visibility;
  tabs: Tabs;
  report(error: unknown): void;
  /** Others than the app's own. */
  migrations?: Record<number, Migration>;
}

const WRITE_DELAY = 100;

/** Tells the other tabs the name of a slice of which they share something. */
const WRITTEN = 'written';

/** Keeps the saved slices in the storage: restores them once, then writes whatever changes. */
export function keepState({ storage, report, migrations, visibility, tabs, ...store }: Options): Persistor {
  const slices = { ...store.slices };
  const namesOf = (table: typeof slices) => Object.keys(table).filter((name) => table[name]?.saved);
  const names = namesOf(slices);

  const current = () => store.getState() as SavedSlices;
  const initial = { ...current() };
  /** The slices as the storage holds them. One that is missing here stands for the initial one, undefined for anything. */
  const held: SavedSlices = {};
  let migrated: Entries = {};
  /** What has joined and is not restored yet. */
  let rest: typeof slices | undefined;
  /** Before the restore has ended, a write would put initial slices in the place of saved ones. */
  let mayWrite = false;
  let lastWrite: Promise<unknown> = Promise.resolve();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isFailing = false;

  const era = createEra(storage);
  let isSignedIn = false;
  /** Somebody has signed in or out here, and the storage does not know it yet. */
  let isEraNew = false;
  /** Somebody has signed in or out in another tab. */
  let isEraOver = false;

  /** Records have owners: they stay whoever is signed in, and other tabs may know of more. */
  const holdsRecords = (name: string) => typeof slices[name]?.shared === 'string';
  const isChanged = (name: string) => current()[name] !== (name in held ? held[name] : initial[name]);

  async function writeChanges(only?: string): Promise<void> {
    const state = current();
    const corrections = migrated;
    const beginsEra = isEraNew;
    isEraNew = false;
    const writable = isEraOver ? names.filter(holdsRecords) : names;
    const changed = writable.filter((name) => (!only || name === only || beginsEra) && isChanged(name));
    const former = { ...held };
    const entries: Entries = { ...corrections };
    const shared: string[] = [];
    for (const name of changed) {
      const written = toEntries(name, held[name], state[name], slices[name]);
      Object.assign(entries, written);
      if (slices[name]?.shared && Object.keys(written).some((entry) => entry !== name)) shared.push(name);
    }
    if (Object.keys(entries).length > 0) {
      entries[VERSION_ENTRY] = VERSION;
      const prefixed = Object.fromEntries(Object.entries(entries).map(([entry, value]) => [PREFIX + entry, value]));
      try {
        await (isEraOver ? storage.write(prefixed) : era.write(prefixed, beginsEra));
      } catch (error) {
        isEraNew ||= beginsEra;
        throw error;
      }
    }
    for (const name of changed) {
      // Otherwise something of another tab has come meanwhile, and the next write compares anew.
      if (held[name] === former[name]) held[name] = state[name];
    }
    if (migrated === corrections) migrated = {};
    for (const name of shared) tabs.tell(WRITTEN, name);
  }

  async function write(only?: string): Promise<void> {
    if (!mayWrite) return;
    try {
      await writeChanges(only);
    } catch (error) {
      if (isEraOver || !(await era.hasEnded())) throw error;
      await leaveEra();
    }
  }

  /** What this tab holds is of the past: it saves its records alone, and shows what the storage holds by now. */
  async function leaveEra(): Promise<void> {
    if (isEraOver) return;
    isEraOver = true;
    await settle(write());
    store.restart();
  }

  function inTurn(step: () => Promise<void>): Promise<void> {
    const turn = lastWrite.then(step);
    lastWrite = Promise.allSettled([turn]);
    return turn;
  }

  const flush = (name?: string) =>
    inTurn(async () => {
      if (!mayWrite) throw new Error('The storage was refused when the app started');
      await write(name);
    });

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

  /** Nothing stays of the former one, whatever other tabs have written of it. */
  function beginEra(): void {
    isSignedIn = !isSignedIn;
    if (rest) {
      // What the former session has left there is written over unread.
      for (const name of includeRest()) held[name] = undefined;
      migrated = { ...migrated, [REST_VERSION_ENTRY]: undefined };
    }
    if (!storage.isShared) return;
    isEraNew = true;
    for (const name of names) if (!holdsRecords(name)) held[name] = undefined;
  }

  function onChange(): void {
    if (!mayWrite) return;
    if (isSignedIn !== store.isSignedIn()) beginEra();
    // A page out of sight can end at any moment, and does not wait for the write before: the storage keeps the order.
    if (visibility.isHidden()) {
      if (names.some(isChanged)) settle(write());
    } else if (names.some((name) => slices[name]?.saved === 'at once' && isChanged(name))) settle(flush());
    else if (!timer && names.some(isChanged)) {
      timer = setTimeout(() => {
        timer = undefined;
        settle(flush());
      }, WRITE_DELAY);
    }
  }

  /** Gives the slices as they are to be restored. */
  function takeSaved(saved: Saved): SavedSlices {
    const restored: SavedSlices = {};
    for (const [name, slice = {}] of Object.entries(saved.slices)) {
      const { whole, isAsSaved } = layOver(initial[name] ?? {}, slice);
      restored[name] = whole;
      if (isAsSaved && name in saved.unchanged) held[name] = whole;
    }
    migrated = { ...migrated, ...saved.migrated };
    if (saved.damaged.length > 0) report(new Error(`Saved slices that cannot be read: ${saved.damaged.join(', ')}`));
    return restored;
  }

  async function restore(): Promise<void> {
    try {
      await era.enter();
      await settle(recoverFromCrashes());
      store.restore(takeSaved(await readSaved(storage, slices, migrations)));
      isSignedIn = store.isSignedIn();
      mayWrite = true;
      settle(flush());
    } catch (error) {
      // Nothing is written in this run, so that what is saved stays as it was.
      report(error);
    }
  }

  /** From now on they are written like all others. Gives their names. */
  function includeRest(): string[] {
    const joining = namesOf(rest ?? {});
    Object.assign(slices, rest);
    names.push(...joining);
    rest = undefined;
    return joining;
  }

  async function restoreRest(joining: typeof slices, catchUp: CatchUp): Promise<void> {
    await restored;
    if (!mayWrite || rest !== joining) return;
    // What is written of the first ones tells which version the rest is of.
    await settle(flush());
    try {
      const saved = await readSaved(storage, joining, migrations, slices);
      // Somebody has signed in or out meanwhile, in another tab or here.
      if (await era.hasEnded()) await leaveEra();
      if (isEraOver || rest !== joining) return;
      const restored = catchUp(takeSaved(saved));
      includeRest();
      store.restore(restored);
      settle(flush());
    } catch (error) {
      // Nothing of them is written in this run.
      report(error);
    }
  }

  function add(joining: typeof slices, catchUp: CatchUp) {
    rest = joining;
    for (const name of Object.keys(joining)) initial[name] = current()[name];
    return () => restoreRest(joining, catchUp);
  }

  async function readAhead(joining: typeof slices, wanted: string[]): Promise<SavedSlices> {
    const table = Object.fromEntries(wanted.map((name) => [name, joining[name] ?? {}]));
    const saved = await readSaved(storage, table, migrations, slices);
    // By then they can be restored, and newer.
    return rest === joining ? saved.slices : {};
  }

  const peek = (wanted: string[]) => (mayWrite && rest ? readAhead(rest, wanted) : undefined);

  async function readAnew(name: string): Promise<void> {
    const shared = slices[name]?.shared;
    if (!mayWrite || !shared || !storage.isShared) return;
    const theirs = await readPieces(storage, name);
    if (!holdsRecords(name) && (await era.hasEnded())) {
      await leaveEra();
      return;
    }
    // What begins a new era has yet to be written, and takes over nothing of the former one.
    if (name in held && !held[name]) return;
    const state = current()[name] ?? {};
    const former = held[name] ?? initial[name] ?? {};
    const taken = takeOver(state, former, theirs, shared);
    held[name] = state === former ? taken : withShared(former, shared, theirs);
    if (taken !== state) store.restore({ [name]: taken });
  }

  const refresh = (name: string) => inTurn(() => readAnew(name));

  const restored = restore();
  // A write that is asked for before waits until it may happen.
  lastWrite = restored;
  store.subscribe(onChange);
  visibility.onHidden(() => settle(write()));
  tabs.listen(WRITTEN, (name) => settle(refresh(String(name))));
  return { restored, flush, refresh, peek, add };
}
