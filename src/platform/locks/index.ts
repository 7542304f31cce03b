import { runInTurn } from './inTurn';
import type { RunAlone } from './types';

/** There is one app on a device. */
export const runAlone: RunAlone = runInTurn;
