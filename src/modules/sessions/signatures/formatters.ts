import { isObject } from '@/utils/records';
import { TimeHelper } from '@/utils/TimeHelper';
import type { PendingSignatureAnswer } from './answers';
import type { Attendance, PendingSignature } from './types';

/** Anything empty means that there is nothing to sign. */
export function formatPendingSignature(
  sessionId: number,
  answer: PendingSignatureAnswer | null,
): PendingSignature | undefined {
  if (!isObject(answer) || Object.keys(answer).length === 0) return undefined;
  return {
    salt: answer.salt,
    sessionId,
    sessionDate: answer.date,
    sessionPeriod: answer.halfday,
    sessionSubscriptionId: answer.idsessionsubscription,
    period: answer.period,
    sessionTitle: answer.sessionTitle ?? '',
  };
}

/** Whether it is this half-day that waits for a signature. Those of two days can have the same name. */
export const isStillPending = (
  pending: PendingSignature | undefined,
  { sessionSubscriptionId, period, sessionDate }: Attendance,
): pending is PendingSignature =>
  pending !== undefined &&
  String(pending.sessionSubscriptionId) === String(sessionSubscriptionId) &&
  String(pending.period) === String(period) &&
  (!sessionDate || TimeHelper.isSameDay(pending.sessionDate, sessionDate));

const ENCODED = /^(?:[\w.!~*'()-]|%[\dA-F]{2})*$/;

/** The salt of a mail is encoded already, that of a session is not. */
export const encodeOnce = (salt: string): string => (ENCODED.test(salt) ? salt : encodeURIComponent(salt));
