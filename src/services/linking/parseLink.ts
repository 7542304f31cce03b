export interface ParsedLink {
  /** The whole address. */
  href: string;
  hostname: string;
  pathname: string;
  /** Decoded. A parameter that is given several times holds all of its values. */
  query: Record<string, string | string[]>;
}

function readQuery(params: URLSearchParams): ParsedLink['query'] {
  const names = new Set(params.keys());
  return Object.fromEntries(
    Array.from(names, (name) => {
      const [first = '', ...others] = params.getAll(name);
      return [name, others.length > 0 ? [first, ...others] : first];
    }),
  );
}

type Texts = string | string[] | null | undefined;

/** Of a parameter that is given several times the first value counts. */
export const firstText = (value: Texts): string | undefined => (Array.isArray(value) ? value[0] : value) ?? undefined;

/** What comes after it may hold a token. */
export const withoutQuery = (url: string): string => url.replace(/[?#].*/s, '');

/** Of a list the first address counts. Nothing for a text that is no whole address. */
export function parseLink(value: Texts): ParsedLink | undefined {
  const address = firstText(value);
  if (!address || !URL.canParse(address)) return undefined;
  const { href, hostname, pathname, searchParams } = new URL(address);
  return { href, hostname, pathname, query: readQuery(searchParams) };
}
