/** By step. */
const waits = new Map<number, Promise<void>>();

/** A package has its time from the first way out that the learner takes. Those that follow do not begin it again. */
export function awaitLastValues(stepId: number, hearOut: (stepId: number) => Promise<void>): Promise<void> {
  const wait = waits.get(stepId) ?? hearOut(stepId).then(() => void waits.delete(stepId));
  waits.set(stepId, wait);
  return wait;
}
