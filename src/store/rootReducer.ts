import { combineReducers, type Reducer, type UnknownAction } from '@reduxjs/toolkit';
import { clearStore, clearStoreAll } from '@/modules/authentication/actions';
import type { FirstSlice } from './types';

/** Out of a table of slices. */
export function createRootReducer<State extends object>(slices: object): Reducer<State> {
  // Here all lines are treated alike, whatever their slice holds.
  const lines = Object.entries(slices) as [keyof State, FirstSlice<unknown>][];

  const reduceSlices = combineReducers(
    Object.fromEntries(lines.map(([key, { reducer }]) => [key, reducer])),
  ) as unknown as Reducer<State, UnknownAction, Partial<State>>;

  /** A slice missing from the result starts from its initial state. */
  function afterLogout(state: State): Partial<State> {
    const left = lines.flatMap(([key, { onClear }]) => {
      if (!onClear) return [];
      return [[key, onClear === 'keep' ? state[key] : onClear(state[key])]];
    });
    return Object.fromEntries(left);
  }

  return (state, action) => {
    if (state && clearStore.match(action)) return reduceSlices(afterLogout(state), action);
    if (clearStoreAll.match(action)) return reduceSlices(undefined, action);
    return reduceSlices(state, action);
  };
}
