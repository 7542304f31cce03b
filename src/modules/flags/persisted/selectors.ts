import { useSelector } from 'react-redux';
import type { FirstState } from '@/store/current';
import { INITIAL_STATE } from './reducer';
import type { PersistedFlagName } from './types';

export const flagsSelector = (state: FirstState) => state.flagsPersisted ?? INITIAL_STATE;

export const createFlagSelector =
  <Value = boolean>(type: PersistedFlagName, absent: Value | false = false) =>
  (state: FirstState) => {
    const value = flagsSelector(state)[type];
    return (value === undefined ? absent : value) as Value;
  };

/** The stored value, absent when there is none; false when no flag is named. */
export const usePersistedFlag = (type?: PersistedFlagName): unknown =>
  useSelector((state: FirstState) => (type ? flagsSelector(state)[type] : false));
