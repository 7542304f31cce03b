/** A half-day of a session whose attendance sheet the learner has yet to sign. */
export interface PendingSignature {
  /** Proves that the platform has asked for this signature. It is nobody else's business. */
  salt: string;
  sessionId: number;
  sessionDate: string;
  /** The half-day, in words. */
  sessionPeriod: string;
  /** Nobody can sign without it. */
  sessionSubscriptionId?: number | string | null;
  /** The half-day, as the platform names it. */
  period: number | string;
  sessionTitle: string;
}

/** What the platform hears of a half-day that is signed for. The signature itself is never kept. */
export interface Attendance
  extends Pick<PendingSignature, 'salt' | 'sessionId' | 'sessionSubscriptionId' | 'period'>,
    Partial<Pick<PendingSignature, 'sessionDate'>> {
  /** Whether the platform may have the signature, although its answer never came. */
  isUncertain: boolean;
  /** Of the course that the learner comes back to. */
  trainingId?: number;
}
