import type { ComponentType, ReactElement, RefObject } from 'react';
import type { WebViewProps as SystemProps } from 'react-native-webview';

export interface WebAddress {
  uri: string;
  /** In a browser they reach pages of the platform only. */
  headers?: Record<string, string>;
}

export interface WebText {
  html: string;
  /** Where the text's relative addresses begin. */
  baseUrl?: string;
}

export type WebSource = WebAddress | WebText;

export interface WebPage {
  url: string;
  /** Empty where the page has none, absent where a browser cannot look into the page. */
  title?: string;
}

export interface WebNavigation extends WebPage {
  /** False once the page is there. */
  loading: boolean;
  /** "click" is a pressed link, where the system tells. */
  navigationType: 'click' | 'formsubmit' | 'backforward' | 'reload' | 'formresubmit' | 'other';
}

/** What a system does not tell is absent or empty. */
export interface WebError extends WebPage {
  domain?: string;
  code?: number;
  description: string;
}

interface WebEvent<Details> {
  nativeEvent: Details;
}

export interface WebViewHandle {
  /** Runs a script in the page that is shown. Other sites run none in a browser. */
  injectJavaScript(script: string): void;
  reload(): void;
  goBack(): void;
  /** Called in `onNavigationStateChange`, it keeps what is shown. */
  stopLoading(): void;
}

interface OwnProps {
  ref?: RefObject<WebViewHandle | null>;
  source: WebSource;
  /** False shows the page without scripts. The links of a text then open outside. */
  javaScriptEnabled?: boolean;
  /** For a text that anybody may have written: none of its own scripts run, and it leads nowhere by itself. */
  runsOnlyOurScripts?: boolean;
  /** Where a text leads by itself. In a browser the page there keeps its own storage, unless it is on the app's address. */
  leadsTo?: string;
  /** Opens such a link. In a browser it opens by itself. */
  openLink?: (url: string) => void;
  /** Runs after each load. */
  injectedJavaScript?: string;
  onLoadStart?: (event: WebEvent<WebPage>) => void;
  onLoad?: (event: WebEvent<WebPage>) => void;
  /** After a load that failed too. */
  onLoadEnd?: (event: WebEvent<WebPage | WebError>) => void;
  onError?: (event: WebEvent<WebError>) => void;
  /** When a load starts, and when it has ended. */
  onNavigationStateChange?: (navigation: WebNavigation) => void;
  /**
   * What a page hands to `window.ReactNativeWebView.postMessage`. Its `url` is that page, or only its origin: `isFrom` of
   * `addresses.ts` tells whether it is the expected one.
   */
  onMessage?: (event: WebEvent<WebPage & { data: string }>) => void;
  /** Whether a pressed link may be followed. */
  onShouldStartLoadWithRequest?: (request: WebNavigation) => boolean;
  /** Takes over the windows that the page wants to open. Without it they open outside of the app. */
  onOpenWindow?: (event: WebEvent<{ targetUrl: string }>) => void;
  /** Covers the view until the first page is there. Needs `startInLoadingState`. */
  renderLoading?: () => ReactElement;
  renderError?: (domain: string | undefined, code: number | undefined, description: string) => ReactElement;
}

/** With the settings that only some systems have. */
export interface WebViewProps extends OwnProps, Omit<SystemProps, keyof OwnProps> {}

/** Shows web pages, and speaks with those that can. */
export type WebView = ComponentType<WebViewProps>;
