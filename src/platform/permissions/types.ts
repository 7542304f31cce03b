export interface Permissions {
  /**
   * Tells whether the camera may be used, at once and whenever that may have changed. It asks the system, never the
   * user. The result ends the watch.
   */
  watchCamera(listener: (isGranted: boolean) => void): () => void;
}
