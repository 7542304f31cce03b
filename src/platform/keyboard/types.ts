export interface Keyboard {
  /** Reports the height that an opening keyboard takes, and undefined when it closes. Returns the end of the watch. */
  watch(listener: (space: number | undefined) => void): () => void;
  close(): void;
}
