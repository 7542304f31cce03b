// Positions of the course's tabs.
const INFORMATION_TAB = 0;
export const STEPS_TAB = 1;
export const RESULTS_TAB = 2;

/** Where a learner goes on who has come so far, in percent. */
export function getFirstTab(progress: number): number {
  if (progress === 0) return INFORMATION_TAB;
  return progress === 100 ? RESULTS_TAB : STEPS_TAB;
}
