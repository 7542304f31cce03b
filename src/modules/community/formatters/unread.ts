import type { UnreadMessagesAnswer } from '../answers';

const isNumeric = (value: unknown): boolean => String(value ?? '').trim() !== '' && Number.isFinite(Number(value));

/** Leaves out the talks whose count is no number. */
export const formatUnreadMessagesCountByTalk = (
  counts: UnreadMessagesAnswer['talksUnreadMessagesCount'],
): Record<string, number> =>
  Object.fromEntries(
    Object.entries(counts ?? {})
      .filter(([, count]) => isNumeric(count))
      .map(([talkId, count]) => [talkId, Math.trunc(Number(count))]),
  );

export const formatUnreadMessagesCount = (answer: UnreadMessagesAnswer | null): Record<string, number> =>
  formatUnreadMessagesCountByTalk(answer?.talksUnreadMessagesCount);
