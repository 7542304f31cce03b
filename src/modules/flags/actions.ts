import type { FlagEntry } from './types';

export const storeFlag = <Value>(name: string, value: Value) => ({ type: name, payload: { value } });

export const storeComplexFlag = (name: string, item: string, data: FlagEntry) => ({
  type: name,
  payload: { name: item, data },
});
