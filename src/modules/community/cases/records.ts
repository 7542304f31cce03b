import { type ActionReducerMapBuilder, original } from '@reduxjs/toolkit';
import { deepEqual } from '@/utils/deepEqual';
import { merge } from '@/utils/merge';
import type { CommunityState } from '../types';

export type Builder = ActionReducerMapBuilder<CommunityState>;

type Records<Entry> = Record<string, Entry | undefined>;

/**
 * Lays records over those that a map of the state holds, at every depth. What they bring in the `whole` fields replaces the former value
 * as a whole. One that brings nothing new stays the very same record, and whatever shows it is not drawn again.
 */
export function mergeRecords<Entry extends object>(
  held: object,
  incoming: Records<Entry>,
  whole: (keyof Entry)[] = [],
): void {
  // Without the drafts around them, which cost far more to read.
  const before = (original(held) ?? {}) as Records<Entry>;
  for (const [id, record] of Object.entries(incoming)) {
    const former = before[id];
    if (!record) continue;
    const kept: Partial<Entry> = { ...former };
    for (const name of whole) if (record[name] !== undefined) delete kept[name];
    const merged = merge(merge({}, kept), record);
    if (!former || !deepEqual(former, merged)) Object.assign(held, { [id]: merged });
  }
}
