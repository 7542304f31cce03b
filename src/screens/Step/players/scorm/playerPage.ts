import type { ScormWebViewMessage } from '@/modules/scorm/types';
import { isFrom } from '@/platform/webview/addresses';
import type { WebViewProps } from '@/platform/webview/types';

/** The package loses its frame, and so reports its last values. */
export const EMPTY_FRAMES = "try { $('iframe').attr('src', ''); } catch (error) {} true;";

type MessageEvent = Parameters<NonNullable<WebViewProps['onMessage']>>[0];

/** What the player's page at the address has posted. The pages of a package may speak as well, and count for nothing. */
export function readMessage({ nativeEvent }: MessageEvent, address: string): ScormWebViewMessage | undefined {
  const { data, url } = nativeEvent;
  if (!data || !isFrom(url, address)) return undefined;
  try {
    const { type, obj }: Partial<ScormWebViewMessage> = Object(JSON.parse(data));
    return type && obj ? { type, obj } : undefined;
  } catch (error) {
    console.log('Error processing WebView message:', error);
    return undefined;
  }
}
