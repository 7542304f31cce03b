import type { WebBrowserOpenOptions, WebBrowserResult } from 'expo-web-browser';

export type BrowserOptions = WebBrowserOpenOptions;
/** How it was closed, where the system tells. */
export type BrowserResult = WebBrowserResult;

/** The system's browser, shown over the app. */
export interface InAppBrowser {
  isAvailable(): Promise<boolean>;
  /** Takes the place of one that is still open. */
  open(url: string, options?: BrowserOptions): Promise<BrowserResult>;
}
