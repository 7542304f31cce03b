export interface Network {
  /** Absent until the first reading is there or its time has passed; from then on unknown counts as offline. */
  isOnline(): boolean | undefined;
  /** Returns the end of the subscription. */
  subscribe(listener: () => void): () => void;
}
