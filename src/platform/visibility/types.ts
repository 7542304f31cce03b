export interface Visibility {
  isHidden(): boolean;
  /** Called when the app goes out of sight, from where the system may end it. Returns the end of the watch. */
  onHidden(callback: () => void): () => void;
  /** The same, ahead of those: what is stored then is still written. */
  beforeHidden(callback: () => void): () => void;
}
