/*
 * Keeps the persisted flags by action type. Most names simply take the value they are given, while
 * those listed in the update table fold it into the entries they already hold. A reset brings back
 * the empty state.
 */
import { resetAllFlags } from './actions';
import { ALLOWED_FLAGS } from './constants';
import type { FlagsPersistedState, PersistedFlagAction } from './types';

export const INITIAL_STATE: FlagsPersistedState = {};

type Entries = Record<string, unknown>;

const NO_ENTRIES: Entries = {};
type Update = (former: Entries, value: unknown) => unknown;

/** Stands in place of a position when there is nothing to remember. */
const NO_POSITION = -1;

const isPosition = (value: unknown): value is { key: string; value: number } =>
  typeof value === 'object' && value !== null && 'key' in value && 'value' in value;

function updatePositions(former: Entries, position: unknown): unknown {
  if (!isPosition(position)) return position;
  // Splits off the entry by copying, so the former record stays unchanged.
  const { [position.key]: known, ...others } = former;
  if (position.value !== NO_POSITION) return { ...former, [position.key]: position.value };
  // With no entry to remove, the former record itself goes back, which lets the reducer see that
  // nothing changed.
  return known === undefined ? former : others;
}

/** Flags that keep entries; every other one keeps the value that it is given. */
const UPDATES: Record<string, Update | undefined> = {
  [ALLOWED_FLAGS.STEP_VIDEO_PROGRESS]: updatePositions,
  [ALLOWED_FLAGS.TRAINING_HIDE_SEQUENTIAL_BOARD_SYSTEM_MESSAGE]: (former, id) => ({ ...former, [String(id)]: true }),
};

export function flagsPersistedReducer(
  state = INITIAL_STATE,
  { type, payload }: PersistedFlagAction,
): FlagsPersistedState {
  if (type === resetAllFlags.type) return INITIAL_STATE;
  // The final dot demands at least one character after the prefix.
  if (!/^PERSISTED_FLAG_./.test(type)) return state;

  const former = (state[type] ?? NO_ENTRIES) as Entries;
  const update = UPDATES[type];
  const value = update ? update(former, payload?.value) : payload?.value;
  // The same reference means no change, so subscribers get the old state.
  return value === former ? state : { ...state, [type]: value };
}
