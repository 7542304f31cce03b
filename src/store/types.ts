import type { Reducer } from '@reduxjs/toolkit';
import type { Shared } from './sharedEntries';

export interface SavedSlice {
  /** Kept on the device and restored at the next start. Changes are written after a moment, or at once. */
  saved?: true | 'at once';
  /**
   * Path of a map that can grow past 1 MB, such as "messages.items". It is kept in parts, so that one
   * changed entry does not write the whole map. The order of its entries is not kept.
   */
  inParts?: string;
  /** The state itself holds that map as `Parts`. */
  holdsParts?: boolean;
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
