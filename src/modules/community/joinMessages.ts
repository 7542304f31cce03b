/** What has become of messages while a page was on its way: the page may not know it. */
export interface Meanwhile {
  /** In its place, by an event or by another page. */
  come: number[];
  /** Deleted. */
  gone: number[];
  /** Edited, pinned, or reacted to. */
  changed: number[];
}

/** How a page was asked for, and what has happened since. */
export interface PageRequest extends Partial<Meanwhile> {
  /** The oldest message that was held then: an older page ends before it. Absent for the newest page. */
  oldest?: number;
}

interface Arrival extends PageRequest {
  /** The oldest first. Absent where single messages come. */
  page?: readonly number[];
}

/**
 * The messages of a place, the oldest first, once others have come. From its first message to its end a page is right,
 * except for what has happened since it was asked for. What is held before it stays where the two touch: elsewhere nobody
 * knows what is missing in between, and the list begins with the page. Nothing for an older page that no longer fits.
 */
export function joinMessages(
  held: readonly number[],
  { page, oldest: end, come = [], gone = [] }: Arrival,
): number[] | undefined {
  if (end !== undefined && !held.includes(end) && !gone.includes(end)) return undefined;
  const [first = end ?? Number.NEGATIVE_INFINITY] = page ?? [];
  const isJoined = held.includes(first);
  const isKept = (id: number) => (id < first ? isJoined : come.includes(id) || (end !== undefined && id >= end));
  const ids = new Set(page ? [...held.filter(isKept), ...page] : [...held, ...come]);
  return [...ids].filter((id) => !gone.includes(id)).sort((one, other) => one - other);
}
