import { findRefusal, isInTrouble } from '@/modules/middleware/answers';
import { isUnanswered } from '@/platform/http';
import { isObject } from '@/utils/records';

/** Thrown by the `send` of a kind: the platform does not want the work. */
export class Refused extends Error {}

/**
 * What the end of its calls says about a piece of work: "busy" when the platform could not take it now, "unanswered"
 * when nobody has heard from the platform, "broken" when the fault is ours, "left" when the session has ended.
 */
export type Verdict = 'accepted' | 'refused' | 'busy' | 'unanswered' | 'broken' | 'left';

/** Statuses that ask for patience. */
const LATER = [408, 429];

function judgeStatus(failure: { status: number }): Verdict {
  if (LATER.includes(failure.status)) return 'busy';
  if (failure.status < 400) return 'accepted';
  return findRefusal(failure) ? 'refused' : 'unanswered';
}

const hasStatus = (failure: object): failure is { status: number } =>
  'status' in failure && typeof failure.status === 'number';

/** Also where a gateway has answered in its place. */
const tellsOfTrouble = (failure: unknown): boolean =>
  isObject(failure) &&
  ((hasStatus(failure) && isInTrouble(failure.status)) || ('cause' in failure && tellsOfTrouble(failure.cause)));

/** After a renewal of the tokens the reason lies in the cause. */
export function judge(failure: unknown): Verdict {
  if (failure instanceof Refused) return 'refused';
  // Such trouble can be with this piece of work alone, which then must not hold up all others.
  if (tellsOfTrouble(failure)) return 'busy';
  if (isUnanswered(failure)) return 'unanswered';
  if (!isObject(failure)) return 'broken';
  if (hasStatus(failure)) return judgeStatus(failure);
  if (!('cause' in failure)) return 'broken';
  // Anything but an error of ours was named by the platform.
  return failure.cause instanceof Error ? judge(failure.cause) : 'refused';
}
