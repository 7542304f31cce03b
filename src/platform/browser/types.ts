import type { WebBrowserAuthSessionResult, WebBrowserOpenOptions } from 'expo-web-browser';

export interface BrowserOptions extends WebBrowserOpenOptions {
  /** Shares no cookies and data with other browsing. Android cannot do that. */
  isEphemeral?: boolean;
}

/** How it was closed, where the system tells. */
export type BrowserResult = WebBrowserAuthSessionResult;

/** The system's browser, shown over the app. */
export interface InAppBrowser {
  isAvailable(): Promise<boolean>;
  /** Takes the place of one that is still open. */
  open(url: string, options?: BrowserOptions): Promise<BrowserResult>;
}
