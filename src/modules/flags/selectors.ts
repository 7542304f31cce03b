import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import type { FirstState } from '@/store/current';
import type { COMPLEX_FLAGS } from './constants';
import type { FlagEntry, FlagName } from './types';

export const flagsSelector = (state: FirstState) => state.flags;

export const flagSelector = (state: FirstState, name: FlagName): unknown => flagsSelector(state)?.[name];

/** The flag, or the default while nothing is stored; a stored null or false is a value. */
export const createFlagSelector =
  <Value = boolean>(name: FlagName, absent: Value | false = false) =>
  (state: FirstState) => {
    const value = flagSelector(state, name);
    return (value === undefined ? absent : value) as Value;
  };

/** What a complex flag holds of one file. */
export const flagEntrySelector = <Entry = FlagEntry>(
  state: FirstState,
  name: keyof typeof COMPLEX_FLAGS,
  item: string,
): Entry | undefined => (flagSelector(state, name) as Record<string, Entry | undefined> | undefined)?.[item];

export function useLocalFlag(name: FlagName): boolean {
  return useSelector(useMemo(() => createFlagSelector(name), [name]));
}
