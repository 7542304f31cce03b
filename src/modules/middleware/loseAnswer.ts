import type { steer } from '../../../server/steer';
import { goOffline, goOnline } from './testSession';

interface Call {
  method: string;
  path: string;
}

/** How the answer to a call is lost that the platform has taken. */
export const LOSSES = ['on a cut line', 'in a tunnel', 'by a busy gateway'] as const;

/** Milliseconds. */
const TIME_IN_TUNNEL = 50;

/** For tests: loses the answer to the next such call. `question` is what the app asks then, of which a busy gateway knows nothing. */
export function loseAnswer(
  platform: Pick<ReturnType<typeof steer>, 'addFault'>,
  loss: (typeof LOSSES)[number],
  call: Call,
  question: Call = call,
): void {
  const { fetch } = globalThis;
  let isLost = false;
  globalThis.fetch = async (address, options) => {
    const answer = await fetch(address, options);
    if (isLost || options?.method !== call.method || new URL(String(address)).pathname !== call.path) return answer;
    isLost = true;
    if (loss === 'by a busy gateway') {
      await platform.addFault({ ...question, status: 503 });
      return new Response('<h1>Gateway timeout</h1>', { status: 504 });
    }
    if (loss === 'in a tunnel') {
      goOffline();
      setTimeout(goOnline, TIME_IN_TUNNEL);
    }
    throw new TypeError('fetch failed');
  };
}
