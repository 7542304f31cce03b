import type { BeginWork, ClaimRest } from './types';

const running = new Set<{ name: string }>();

/** Within this process. */
export const beginWorkHere: BeginWork = (name) => {
  const work = { name };
  running.add(work);
  return () => void running.delete(work);
};

/** Who claims the rest here looks only at what was there before, and need not hold up anybody. */
export const claimRestHere: ClaimRest = async (name) =>
  [...running].some((work) => work.name === name) ? undefined : () => undefined;
