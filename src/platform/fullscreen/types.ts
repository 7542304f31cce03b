/** What the system adds to the app's own full screen. */
export interface Fullscreen {
  /** Ends when the app fills the screen, or when the system has refused: then the app's own full screen stands alone. */
  enter(): Promise<void>;
  leave(): void;
  /** Called when the user has left it in the system's own way. Returns the end of the watch. */
  onLeft(callback: () => void): () => void;
}
