import type { LegacyTokens } from '@/modules/authentication/types';
import { readAddress } from '@/platform/webview/addresses';
import { isObject } from '@/utils/records';

function readFragment(hash: string): unknown {
  try {
    return JSON.parse(decodeURIComponent(hash.slice(1)));
  } catch {
    // Most fragments only name a place in the page.
    return undefined;
  }
}

/**
 * The tokens at the end of an address. They count on the host of the company's own page alone: any other page can lead to
 * an address that looks like it.
 */
export function readSignOnTokens(address: string, ownPage: string): LegacyTokens | undefined {
  const page = readAddress(address);
  if (!page?.hash || page.host !== readAddress(ownPage)?.host) return undefined;

  const tokens = readFragment(page.hash);
  if (!isObject(tokens) || !('access_token' in tokens) || !('refresh_token' in tokens)) return undefined;
  const { access_token: accessToken, refresh_token: refreshToken } = tokens;
  if (typeof accessToken !== 'string' || typeof refreshToken !== 'string') return undefined;
  return accessToken && refreshToken ? { accessToken, refreshToken } : undefined;
}
