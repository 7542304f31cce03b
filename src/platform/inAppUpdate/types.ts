/** What the store says. Further details are the store's own. */
export interface StoreAnswer {
  /** Whether it holds an update for this app. */
  shouldUpdate: boolean;
  [detail: string]: unknown;
}

export interface UpdateStatus {
  /** `DOWNLOADED`, or another code of the store. */
  status: number;
  [detail: string]: unknown;
}

export interface InAppUpdate {
  check(): Promise<StoreAnswer>;
  /** Tells how the update comes along. The result ends the subscription. */
  onStatus(listener: (status: UpdateStatus) => void): () => void;
  /** Downloads the update while the app goes on. */
  startFlexibleUpdate(): Promise<void>;
  /** Puts a downloaded update in place, and restarts the app. */
  install(): Promise<void>;
}

/** The store's codes. */
export const FLEXIBLE = 0;
export const DOWNLOADED = 11;
