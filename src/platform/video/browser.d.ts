/** The package describes its smaller build only under the larger one's name. */
declare module 'hls.js/light' {
  export { default } from 'hls.js';
}

interface HTMLVideoElement {
  /** Phones on which nothing but a film can fill the screen. */
  webkitEnterFullscreen?(): void;
}
