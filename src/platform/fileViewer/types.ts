export interface ViewerOptions {
  /** Leads to the store when no app on the device can open the file. */
  suggestsApps?: boolean;
}

/**
 * Shows a local file outside of the app. A browser opens a tab only while a press lasts, so nothing may be waited for
 * before. What the system cannot open is an error that tells why.
 */
export type OpenFile = (uri: string, options?: ViewerOptions) => Promise<void>;
