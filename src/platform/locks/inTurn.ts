import type { RunAlone } from './types';

const ends = new Map<string, Promise<unknown>>();

/** One after the other, within this process. */
export const runInTurn: RunAlone = (name, work) => {
  const turn = (ends.get(name) ?? Promise.resolve()).then(work);
  // However it ends, the next one may begin.
  ends.set(name, Promise.allSettled([turn]));
  return turn;
};
