import { type ActionReducerMapBuilder, original } from '@reduxjs/toolkit';
import { deepEqual } from '@/utils/deepEqual';
import { merge } from '@/utils/merge';
import type { CommunityState } from '../types';

export type Builder = ActionReducerMapBuilder<CommunityState>;

type Records<Entry> = Record<string, Entry | undefined>;

/**
 * A record with another one laid over it, at every depth. What that brings in the `whole` fields replaces the former value
 * as a whole. Where it brings nothing new the former one stays, and whatever shows it is not drawn again.
 */
export function mergeRecord<Entry extends object>(
  former: Partial<Entry> | undefined,
  record: Partial<Entry>,
  whole: readonly (keyof Entry)[] = [],
): Partial<Entry> {
  const kept: Partial<Entry> = { ...former };
  for (const name of whole) if (record[name] !== undefined) delete kept[name];
  const copy: Partial<Entry> = {};
  const merged = merge(merge(copy, kept), record);
  return former && deepEqual(former, merged) ? former : merged;
}

/** Lays records over those that a map of the state holds. */
export function mergeRecords<Entry extends object>(held: object, incoming: Records<Entry>): void {
  // Without the drafts around them, which cost far more to read.
  const before = (original(held) ?? {}) as Records<Entry>;
  for (const [id, record] of Object.entries(incoming)) {
    if (!record) continue;
    const merged = mergeRecord(before[id], record);
    if (merged !== before[id]) Object.assign(held, { [id]: merged });
  }
}
