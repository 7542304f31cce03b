import { beginWork, claimRest } from '@/platform/locks';

/** The records that this tab holds back, with the end of that. */
const ends = new Map<string, () => void>();

const toName = (id: string): string => `outbox/${id}`;

/**
 * For work that can still be replaced by whoever has done it, or comes too early. Only `deliver` sends the record until it
 * is released, or the session has ended.
 */
export const holdRecord = (id: string): void => void ends.set(id, beginWork(toName(id)));

export const isHeldHere = (id: string): boolean => ends.has(id);

/** The sender hears of it by the next signal. */
export function releaseRecord(id: string): void {
  ends.get(id)?.();
  ends.delete(id);
}

/** Whoever has done the work has left. */
export const releaseRecords = (): void => [...ends.keys()].forEach(releaseRecord);

/** By this tab or by another one. */
export async function isHeldBack(id: string): Promise<boolean> {
  const release = await claimRest(toName(id));
  release?.();
  return release === undefined;
}
