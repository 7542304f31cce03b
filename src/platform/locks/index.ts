import { runInTurn } from './inTurn';
import type { BeginWork, ClaimRest, RunAlone } from './types';
import { beginWorkHere, claimRestHere } from './work';

/** There is one app on a device. */
export const runAlone: RunAlone = runInTurn;
export const beginWork: BeginWork = beginWorkHere;
export const claimRest: ClaimRest = claimRestHere;
