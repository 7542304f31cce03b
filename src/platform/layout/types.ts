export interface Layout {
  /** Tells the language of the texts that show now to whatever reads them aloud or translates them. */
  setLanguage(locale: string): void;
  /** Decides from which side the next start of the app is read, and which texts it looks for first. */
  prepareStart(isRTL: boolean, locale: string): void;
}
