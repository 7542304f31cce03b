/*
 * Runs the persisted flags reducer over video positions and dismissed messages, the two kinds of
 * flag that keep entries.
 */
import { storeFlag } from './actions';
import { ALLOWED_FLAGS } from './constants';
import { flagsPersistedReducer } from './reducer';

test('a video position is kept until there is nothing to remember', () => {
  const { STEP_VIDEO_PROGRESS } = ALLOWED_FLAGS;
  const at = (value: number) => storeFlag(STEP_VIDEO_PROGRESS, { key: '12_345', value });
  const empty = {};
  // Removing a position that was never stored returns the very same state object, not merely an
  // equal one.
  expect(flagsPersistedReducer(empty, at(-1))).toBe(empty);

  const watched = [at(30000), at(60000)].reduce(flagsPersistedReducer, empty);
  expect(watched).toEqual({ [STEP_VIDEO_PROGRESS]: { '12_345': 60000 } });
  expect(flagsPersistedReducer(watched, at(-1))).toEqual({ [STEP_VIDEO_PROGRESS]: {} });
});

test('dismissed messages add up, and a name without an end is no flag', () => {
  const { TRAINING_HIDE_SEQUENTIAL_BOARD_SYSTEM_MESSAGE: type } = ALLOWED_FLAGS;
  // The bare prefix must leave no key behind, although it carries a value.
  const dismissed = [storeFlag(type, 8), storeFlag(type, 9), { type: 'PERSISTED_FLAG_', payload: { value: 1 } }];
  expect(dismissed.reduce(flagsPersistedReducer, {})).toEqual({ [type]: { 8: true, 9: true } });
});
