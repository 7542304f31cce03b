import { findLocks } from './findLocks';
import { runInTurn } from './inTurn';
import type { BeginWork, ClaimRest, RunAlone } from './types';
import { beginWorkHere, claimRestHere } from './work';

/** Browsers have locks for pages of safe origins alone. On others, tabs do not know of each other. */
export const runAlone: RunAlone = async (name, work) => {
  const locks = findLocks();
  return locks ? await locks.request(name, {}, work) : runInTurn(name, work);
};

function createEnd() {
  let end = () => {};
  const ended = new Promise<void>((resolve) => {
    end = resolve;
  });
  return { end, ended };
}

export const beginWork: BeginWork = (name) => {
  const locks = findLocks();
  if (!locks) return beginWorkHere(name);
  const { end, ended } = createEnd();
  void locks.request(name, { mode: 'shared' }, () => ended);
  return end;
};

export const claimRest: ClaimRest = (name) => {
  const locks = findLocks();
  if (!locks) return claimRestHere(name);
  const { end, ended } = createEnd();
  return new Promise((resolve, reject) => {
    const answer = (lock: Lock | null) => {
      resolve(lock ? end : undefined);
      return lock ? ended : undefined;
    };
    locks.request(name, { ifAvailable: true }, answer).catch(reject);
  });
};
