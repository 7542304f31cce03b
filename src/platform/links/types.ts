export interface Links {
  /** What leads out of the app here, with the colon. Any other address could run as the app or reach into the device. */
  schemes: readonly string[];
  /** Before an encoded text: the address that looks for it on a map. */
  mapSearch: string;
  /** Hands the address to the system. Rejects when nothing opens. A browser opens a tab only while a press lasts. */
  open(url: string): Promise<void>;
  /** For an address that comes after the press. `release` closes the tab, unless it has got one. */
  reserveTab(): Pick<Links, 'open'> & { release: () => void };
  /** The address that has started the app, the same at every call. */
  getLaunchAddress(): Promise<string | null>;
  /** What starts the app after it has started itself anew; nothing when there is no link left to follow. */
  setNextLaunchAddress(address: string | undefined): Promise<void>;
  /** Hears the links that arrive while the app runs. The result ends that. */
  subscribe(onAddress: (address: string) => void): () => void;
}
