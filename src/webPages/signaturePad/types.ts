/** What the pad tells the app. A picture is a PNG as a data address, with nothing behind the strokes. */
export type PadReport = { type: 'begin' | 'empty'; name: string } | { type: 'picture'; picture: string };

/** What the app may ask of it, by name, in the page. */
export interface SignaturePad {
  clear(): void;
  /** Has the picture delivered. */
  read(): void;
}

/** It begins with a name that was typed before. `label` is what a screen reader says of the field for it. */
export interface SignaturePage extends SignaturePad {
  start(name: string, label: string): void;
}
