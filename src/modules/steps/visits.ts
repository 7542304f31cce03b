let lastLaunch = 0;

/** What was fetched before it is of no use from now on. */
export function noteLaunch(): void {
  lastLaunch = Date.now();
}

/** Milliseconds between the fetch of a step that is opened and its first drawing. */
const LEEWAY = 5000;

/** What was fetched later than that has come for a visit that begins now. */
export const findVisitStart = (): number => Math.max(lastLaunch, Date.now() - LEEWAY);

/** Whether what was fetched then came for the visit. A time yet to come is from before the device's clock was set back. */
export const isOfVisit = (fetchedAt: number, visitStart = findVisitStart()): boolean =>
  fetchedAt > visitStart && fetchedAt <= Date.now();
