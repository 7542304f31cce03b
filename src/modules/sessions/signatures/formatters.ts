import { isObject } from '@/utils/records';
import type { PendingSignatureAnswer } from './answers';
import type { PendingSignature } from './types';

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

const ENCODED = /^(?:[\w.!~*'()-]|%[\dA-F]{2})*$/;

/** The salt of a mail is encoded already, that of a session is not. */
export const encodeOnce = (salt: string): string => (ENCODED.test(salt) ? salt : encodeURIComponent(salt));
