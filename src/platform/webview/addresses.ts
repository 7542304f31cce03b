import { buildValues } from '@/config/buildValues';
import { fetchWithTimeout } from '@/platform/http';
import type { WebAddress, WebSource } from './types';

export const readAddress = (address: string): URL | undefined => (URL.canParse(address) ? new URL(address) : undefined);

export const getOrigin = (address: string): string | undefined => readAddress(address)?.origin;

export const isWebAddress = (address: string): boolean => /^https?:$/.test(readAddress(address)?.protocol ?? '');

/** Whether a page at this address would be part of whoever opens it, or none at all. */
export const runsAsOpener = (address: string): boolean =>
  /^(?:about|blob|data|file|javascript):$/.test(readAddress(address)?.protocol ?? 'about:');

/** The platform's own address, or a name under it. */
export function isOfPlatform(address: string): boolean {
  const page = readAddress(address);
  const platform = readAddress(buildValues.platformUrl);
  if (!page || !platform) return false;
  const isBelow = `.${page.hostname}`.endsWith(`.${platform.hostname}`);
  return isBelow && page.protocol === platform.protocol && page.port === platform.port;
}

/** Packages on the device are served there, whether there is a network or not. */
export const isOfPackages = (address: string): boolean =>
  buildValues.packagesUrl !== '' && getOrigin(address) === buildValues.packagesUrl;

/** Whether a message's `url` names a page, or the place, that the address is of. What has no origin is from nowhere. */
export function isFrom(sender: string, address: string): boolean {
  const origin = isWebAddress(sender) && getOrigin(sender);
  return Boolean(origin) && origin === getOrigin(address);
}

/** Whether both are of one page, or of places in it. Some systems write an address in their own way. */
export function isSamePage(one: string, other: string): boolean {
  const [a, b] = [one, other].map((address) => readAddress(address)?.href.split('#')[0]);
  return a !== undefined && a === b;
}

/** As devices report it for a text. */
export const getAddress = (source: WebSource): string =>
  'html' in source ? source.baseUrl || 'about:blank' : source.uri;

/** The same address, good for one load with the headers. A platform that knows none has its pages framed as they are. */
export async function announceLoad({ uri, headers = {} }: WebAddress): Promise<string> {
  const body = JSON.stringify({ url: uri, headers });
  const answer = await fetchWithTimeout(`${buildValues.platformUrl}/frame`, { method: 'POST', body });
  const { url }: { url?: string } = (answer.ok && (await answer.json().catch(() => null))) || {};
  return url && getOrigin(url) === getOrigin(uri) ? url : uri;
}

export const getTicket = (address: string): string | undefined => /[?&]frame-ticket=(\w+)/.exec(address)?.[1];
