import type { Store, UnknownAction } from '@reduxjs/toolkit';
import type { firstSlices } from './firstSlices';
import type { slices } from './slices';
import type { Slice } from './types';

type StateOf<Table> = { [Key in keyof Table]: Table[Key] extends Slice<infer State> ? State : never };

/** What the first page can read. The tabs find the other slices empty until these are restored. */
export type FirstState = StateOf<typeof firstSlices>;

export type RootState = FirstState & StateOf<typeof slices>;

export type AppStore = Store<RootState, UnknownAction>;
