/*
 * Builds flag actions whose type is itself the key that the reducer writes.
 */
import type { FlagEntry, FlagName } from './types';

export const storeFlag = <Value>(name: FlagName, value: Value) => ({ type: name, payload: { value } });

export const storeComplexFlag = (name: FlagName, item: string, data: FlagEntry) => ({
  type: name,
  payload: { name: item, data },
});
