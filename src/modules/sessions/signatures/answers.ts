type Text = string | null;

/** The first half-day that the learner has to sign. Nothing, or anything empty, when there is none. */
export interface PendingSignatureAnswer {
  salt: string;
  /** Of the half-day, by the clock of the place. */
  date: string;
  /** In words. */
  halfday: string;
  /** Of the learner to the session. */
  idsessionsubscription?: number | string | null;
  period: number | string;
  sessionTitle?: Text;
}

export interface SavedSignatureAnswer {
  id?: number | string | null;
}
