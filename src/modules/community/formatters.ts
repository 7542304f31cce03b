export interface UnreadMessagesAnswer {
  /** By talk. */
  talksUnreadMessagesCount?: Record<string, number | string | null> | null;
}

const isNumeric = (value: unknown): boolean => String(value ?? '').trim() !== '' && Number.isFinite(Number(value));

/** Leaves out the talks whose count is no number. */
export function formatUnreadMessagesCount(answer: UnreadMessagesAnswer | null): Record<string, number> {
  const counts = Object.entries(answer?.talksUnreadMessagesCount ?? {});
  return Object.fromEntries(
    counts.filter(([, count]) => isNumeric(count)).map(([talkId, count]) => [talkId, Math.trunc(Number(count))]),
  );
}
