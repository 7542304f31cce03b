import type { Reducer, Store, UnknownAction } from '@reduxjs/toolkit';
import type { firstSlices } from './firstSlices';
import type { Shared } from './sharedEntries';
import type { slices } from './slices';

export interface SavedSlice {
  /** Kept on the device and restored at the next start. Changes are written after a moment, or at once. */
  saved?: true | 'at once';
  /**
   * Path of a map that can grow past 1 MB, such as "messages.items". It is kept in parts, so that one
   * changed entry does not write the whole map. The order of its entries is not kept.
   */
  inParts?: string;
  /** What other tabs write too, and what this one takes over from them. */
  shared?: Shared;
}

/** One line of the table of slices. A logout empties them. */
export interface Slice<State> extends Omit<SavedSlice, 'shared'> {
  reducer: Reducer<State>;
}

/** The same for those that are there from the start. */
export interface FirstSlice<State> extends Slice<State>, SavedSlice {
  /** What a logout leaves of the slice: all of it, or what the function gives; else its initial state. */
  onClear?: 'keep' | ((former: State) => State);
}

type StateOf<Table> = { [Key in keyof Table]: Table[Key] extends Slice<infer State> ? State : never };

/** What the first page can read. The tabs find the other slices empty until these are restored. */
export type FirstState = StateOf<typeof firstSlices>;

export type RootState = FirstState & StateOf<typeof slices>;

export type AppStore = Store<RootState, UnknownAction>;
