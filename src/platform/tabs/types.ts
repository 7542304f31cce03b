/** The other tabs in which the app is open. */
export interface Tabs {
  /** What it tells is plain data. Tabs that open later never hear of it. */
  tell(topic: string, content?: unknown): void;
  /** Hears what other tabs tell, never this one's own words. Returns the end of it. */
  listen(topic: string, listener: (content: unknown) => void): () => void;
}
