/*
 * Stores a flag under the type of the action that wrote it, provided the type matches the suffix
 * pattern.
 */
import { COMPLEX_FLAGS, FLAG_SUFFIXES } from './constants';
import type { FlagAction, FlagsState } from './types';

export const INITIAL_STATE: FlagsState = {};

/**
 * Not anchored at the end, so IS_LOADING_MORE matches through _LOADING.
 */
const FLAG = new RegExp(`_(?:${FLAG_SUFFIXES.join('|')})`);

function updateEntries(entries: unknown, { name = '', data }: NonNullable<FlagAction['payload']>) {
  const { [name]: _former, ...others } = (entries ?? {}) as Record<string, unknown>;
  // A false value drops the entry instead of storing it.
  return data?.value ? { ...others, [name]: data } : others;
}

export function flagsReducer(state = INITIAL_STATE, { type, payload = {} }: FlagAction): FlagsState {
  if (!FLAG.test(type)) return state;
  return { ...state, [type]: type in COMPLEX_FLAGS ? updateEntries(state[type], payload) : payload.value };
}
