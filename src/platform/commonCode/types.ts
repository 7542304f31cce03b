/** The part of the code that several lazily loaded screens share. */
export interface CommonCode {
  /** To be awaited before such a screen's own code is asked for. A failed call may be repeated. */
  load(): Promise<void>;
  /** Lets the system fetch, in its spare time, what a signed-in user sees first. */
  prefetch(): void;
}
