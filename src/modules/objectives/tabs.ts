/** The tabs of the goals' page. */
export const TAB_INDEXES = { NOT_STARTED: 0, ONGOING: 1, FINISHED: 2 } as const;

const { NOT_STARTED, ONGOING, FINISHED } = TAB_INDEXES;

/** The tab that has a goal. */
export function getObjectiveTabIndexByProgress(progress?: number | null) {
  if (progress === 0) return NOT_STARTED;
  return progress === 100 ? FINISHED : ONGOING;
}
