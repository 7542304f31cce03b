/** What several lazily loaded screens share: a part of the code, and the texts. */
export interface CommonCode {
  /** To be awaited before such a screen's own code is asked for. A failed call may be repeated. */
  load(): Promise<void>;
  /** Lets the system fetch, in its spare time, what a signed-in user sees first. */
  prefetch(): void;
}
