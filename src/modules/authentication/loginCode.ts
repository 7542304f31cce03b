import { firstText, type ParsedLink, parseLink } from '@/services/linking/parseLink';

/** What a login code holds: a token that signs in once, and where it comes from. */
export interface LoginCode {
  token: string;
  appType?: string;
  appEnv?: string;
  /** The page to open after the login. */
  originUrl?: string | string[];
}

const BARE_TOKEN = 'token=';

const singleText = (value: string | string[] | undefined): string | undefined =>
  typeof value === 'string' ? value : undefined;

function readQuery(text: string): ParsedLink['query'] {
  const { query = {} } = parseLink(text) ?? {};
  return typeof query.link === 'string' ? (parseLink(query.link)?.query ?? {}) : query;
}

/** Nothing for a code that signs nobody in. */
export function getTokenFromQRCode(text: string): LoginCode | undefined {
  if (text.startsWith(BARE_TOKEN)) return { token: text.slice(BARE_TOKEN.length) };
  const { token, appType, appEnv, originUrl } = readQuery(text);
  const first = firstText(token);
  if (!first) return undefined;
  return { token: first, appType: singleText(appType), appEnv: singleText(appEnv), originUrl };
}
