interface HTMLVideoElement {
  /** Phones on which nothing but a film can fill the screen. */
  webkitEnterFullscreen?(): void;
}
