/**
 * A web server on the device, for pages that somebody else has written. It gives them an address of their own, from which
 * they reach nothing of the app. Nobody but this device reaches it.
 */
export interface StaticServer {
  /** Makes sure that it can start without a network later. Call it while there is one. */
  prepare(): Promise<void>;
  /** Serves a folder, in place of the one before. Resolves to its address, which ends without a slash. */
  start(folder: string): Promise<string>;
  stop(): Promise<void>;
}
