import type { WebViewProps } from '@/platform/webview/types';

/** What the pages of other sites may do. */
export const OUTSIDE_PAGE: Omit<WebViewProps, 'source'> = {
  originWhitelist: ['*'],
  allowsInlineMediaPlayback: true,
  mediaPlaybackRequiresUserAction: false,
  sharedCookiesEnabled: true,
  thirdPartyCookiesEnabled: true,
  javaScriptEnabled: true,
};
