/** A font file of the app, as the bundler hands it out. */
export type FontFile = number | string;

export interface Fonts {
  /**
   * Makes files usable under the names that they stand under. Ends when those that are `needed` are there; devices
   * load the rest as well, browsers fetch it when a text uses it. Rejects when a file cannot be had.
   */
  load(files: Record<string, FontFile>, needed: readonly string[]): Promise<void>;
  isLoaded(name: string): boolean;
  /** The font family of a style that draws with this font. */
  toFontFamily(name: string): string;
}
