import type { ReviewRecord } from '@/modules/memorisation/answers';
import { dayBetween } from './days';

/** By their day ("2024-03-05", in UTC), in the order in which they are due. */
export type ReviewGroups = Record<string, ReviewRecord[]>;

/** The group of all that comes later than what the timeline shows day by day. */
export const LATER = 'next';
/** How many days after today stand on their own. */
const SHOWN_DAYS = 5;

const getToday = (): string => new Date().toISOString().slice(0, 10);

/** A challenge that the learner is working on. Nobody is asked about it again today. */
export const isAcceptedChallenge = ({ status, content_type }: ReviewRecord): boolean =>
  status === 'accepted' && content_type === 'ContentAction';

/** What is overdue belongs to today. */
function getDueDay({ next_review_at, pending }: ReviewRecord, today: string): string | undefined {
  const day = next_review_at?.split('T')[0] ?? '';
  if (Number.isNaN(Date.parse(day))) return pending ? today : undefined;
  return day < today ? today : day;
}

/** The earliest day first, and no day without reviews. */
export function sortReviewsByDate(reviews: readonly ReviewRecord[]): ReviewGroups {
  const today = getToday();
  const groups = new Map<string, ReviewRecord[]>();
  for (const review of reviews) {
    const day = getDueDay(review, today);
    if (day) groups.set(day, [...(groups.get(day) ?? []), review]);
  }
  return Object.fromEntries([...groups].sort(([a], [b]) => (a < b ? -1 : 1)));
}

/** Today, also when nothing is due, the next days that have reviews, and then all others together. */
export function computeReviewsForTimeline(reviews: readonly ReviewRecord[]): ReviewGroups {
  const today = getToday();
  const { [today]: due = [], ...coming } = sortReviewsByDate(reviews);
  const days = Object.entries(coming);
  const later = days.slice(SHOWN_DAYS).flatMap(([, group]) => group);
  return {
    [today]: due,
    ...Object.fromEntries(days.slice(0, SHOWN_DAYS)),
    ...(later.length > 0 && { [LATER]: later }),
  };
}

/** How much waits for the learner today, and how much comes when. */
export function getMemosTimeline(reviews: readonly ReviewRecord[]) {
  const today = getToday();
  const { [today]: due = [], ...coming } = sortReviewsByDate(reviews.filter((review) => !isAcceptedChallenge(review)));
  const [nextDay] = Object.keys(coming);
  return {
    todayMemos: { total: due.length, reviews: due.length },
    nextMemos: { total: Object.values(coming).flat().length, days: nextDay ? dayBetween(nextDay) : 0 },
  };
}
