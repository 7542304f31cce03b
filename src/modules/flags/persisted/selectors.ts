import { useSelector } from 'react-redux';
import type { RootState } from '@/store/current';
import { INITIAL_STATE } from './reducer';
import type { PersistedFlagName } from './types';

export const flagsSelector = (state: RootState) => state.flagsPersisted ?? INITIAL_STATE;

export const createFlagSelector =
  <Value = boolean>(type: PersistedFlagName, absent: Value | false = false) =>
  (state: RootState) => {
    const value = flagsSelector(state)[type];
    return (value === undefined ? absent : value) as Value;
  };

/** The stored value, absent when there is none; false when no flag is named. */
export const usePersistedFlag = (type?: PersistedFlagName): unknown =>
  useSelector((state: RootState) => (type ? flagsSelector(state)[type] : false));
