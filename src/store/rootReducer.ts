import { combineReducers, type Reducer, type UnknownAction } from '@reduxjs/toolkit';
import { clearStore, clearStoreAll } from '@/modules/authentication/actions';
import { slices } from './slices';
import type { RootState, Slice } from './types';

/** Here all lines of the table are treated alike, whatever their slice holds. */
const lines = Object.entries(slices) as [keyof RootState, Slice<unknown>][];

const reduceSlices = combineReducers(
  Object.fromEntries(lines.map(([key, { reducer }]) => [key, reducer])),
) as unknown as Reducer<RootState, UnknownAction, Partial<RootState>>;

/** A slice missing from the result starts from its initial state. */
function afterLogout(state: RootState): Partial<RootState> {
  const left = lines.flatMap(([key, { onClear }]) => {
    if (!onClear) return [];
    return [[key, onClear === 'keep' ? state[key] : onClear(state[key])]];
  });
  return Object.fromEntries(left);
}

export function rootReducer(state: RootState | undefined, action: UnknownAction): RootState {
  if (state && clearStore.match(action)) return reduceSlices(afterLogout(state), action);
  if (clearStoreAll.match(action)) return reduceSlices(undefined, action);
  return reduceSlices(state, action);
}
