/** What several lazily loaded parts of the app share: code, and the texts. */
export interface CommonCode {
  /** What runs beside the first page needs a part of it. A failed call may be repeated, as those below. */
  loadFirst(): Promise<void>;
  /** All of it: to be awaited before a screen's own code is asked for. */
  load(): Promise<void>;
  /** Lets the system fetch, in its spare time, what a signed-in user sees first. */
  prefetch(): void;
  /** Whether a release has taken the place of what runs here, whose files may be gone. Fails without an answer. */
  isReplaced(): Promise<boolean>;
}
