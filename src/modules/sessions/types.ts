/** One date of a classroom module. */
export interface SessionRecord {
  sessionId: number;
}

export interface SessionsState {
  /** By id. */
  items: Record<string, SessionRecord | undefined>;
}
