import { runInTurn } from './inTurn';
import type { RunAlone } from './types';

/** Browsers have locks for pages of safe origins alone. On others, tabs do not know of each other. */
export const runAlone: RunAlone = async (name, work) => {
  const { locks } = globalThis.navigator;
  return locks ? await locks.request(name, work) : runInTurn(name, work);
};
