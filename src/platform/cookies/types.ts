/**
 * What other sites know their visitors by. A single sign-on leaves it there, and the next page that is opened with it
 * asks for no password. Failures are logged and reach nobody, but for those of `clear`.
 */
export interface PageCookies {
  /** Gives what was saved back to the pages. */
  restore(): Promise<void>;
  /** Adds what the pages at these addresses have now. The later address wins, and what is new over what was saved. */
  save(addresses: Iterable<string>): Promise<void>;
  /** Removes what was saved, and leaves the pages what they have. */
  forgetSaved(): Promise<void>;
  /** Takes from all pages what they have, and leaves what was saved. */
  clear(): Promise<void>;
}
