import type { WebBrowserAuthSessionResult } from 'expo-web-browser';

/** "success" brings the address that the page has led to. Any other end says nothing: the address can still arrive. */
export type SignOnResult = WebBrowserAuthSessionResult;

/** Shows the page on which people sign in with their company's own accounts. */
export interface SignOnBrowser {
  /** Whether the app itself can show a foreign page and see where it leads. */
  readonly hasWatchedPages: boolean;
  isAvailable(): Promise<boolean>;
  /** Closes what is still open, and gets the next page there sooner. */
  warmUp(): Promise<void>;
  /** The page ends with an address that begins with `redirect`. In a browser that is a page of the app. */
  open(url: string, redirect: string): Promise<SignOnResult>;
}
