import type { ObjectivesKind } from './types';

/** The tabs of the goals' page. */
export const indexes = { NOT_STARTED: 0, ONGOING: 1, FINISHED: 2 } as const;

const { NOT_STARTED, ONGOING, FINISHED } = indexes;

/** The tab of each list. */
export const tabByRoute: Record<ObjectivesKind, number> = {
  notstarted: NOT_STARTED,
  ongoing: ONGOING,
  completed: FINISHED,
};

/** The tab that has a goal. */
export function getObjectiveTabIndexByProgress(progress?: number | null) {
  if (progress === 0) return NOT_STARTED;
  return progress === 100 ? FINISHED : ONGOING;
}

/** The tab with which the page opens, by how many goals the learner's profile counts in each. */
export function selectDefaultTab(counts?: { nbNotStarted?: number; nbOngoing?: number } | null) {
  if (counts?.nbOngoing !== 0) return ONGOING;
  if (counts.nbNotStarted === 0) return FINISHED;
  return counts.nbNotStarted ? NOT_STARTED : ONGOING;
}
