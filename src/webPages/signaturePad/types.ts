/** What the pad tells the app. A picture is a PNG as a data address, with nothing behind the strokes. */
export type PadReport = { type: 'begin' } | { type: 'empty' } | { type: 'picture'; picture: string };

/** What the app may ask of it, by name, in the page. */
export interface SignaturePad {
  clear(): void;
  /** Has the picture delivered. */
  read(): void;
}
