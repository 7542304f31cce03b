import { objectToQueryString } from './query';

const ORIGIN = /^([a-z][a-z\d+.-]*:\/\/)(?:[^/?#]*@)?(\[[^\]]*\]|[^/?#:]*)(?::\d*)?/i;

/** The address of a call: `routeParameters` fill its "{name}" placeholders, each the first of its name. */
export function prepareUrl(base: string, endpoint: string, params: object = {}, routeParameters: object = {}): string {
  const address = Object.entries(routeParameters).reduce(
    (filled, [name, value]) => filled.replace(`{${name}}`, encodeURIComponent(String(value))),
    base + endpoint,
  );
  if (Object.keys(params).length === 0) return address;
  return address + (address.includes('?') ? '&' : '?') + objectToQueryString(params);
}

/** Scheme, host name and path only: what stays the same when a file's address is signed anew. */
export const stripQueryString = (url = ''): string => url.replace(ORIGIN, '$1$2').replace(/[?#].*/s, '');

/** Whether the query names a token. Nobody but the address's own host may see it. */
export const holdsToken = (url: string): boolean => /[?#].*(?:token|bearer)/is.test(url);

/** Whether a path leads into one of the folders that hold downloaded media. */
export const isRelativePath = (path: string): boolean => /documents|images|videos/.test(path);
