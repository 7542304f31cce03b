import { buildValues } from '@/config/buildValues';
import { fetchWithTimeout } from '@/platform/http';
import { isDocument } from '@/platform/http/isDocument';
import { holdsToken } from '@/utils/addresses';
import { objectToQueryString } from '@/utils/query';

export const DATA_TYPE_URL = 'url';
export const DATA_TYPE_HTML = 'html';
export const DATA_TYPE_PDF = 'pdf';

export interface EmbedData {
  dataType: typeof DATA_TYPE_URL | typeof DATA_TYPE_HTML | typeof DATA_TYPE_PDF;
  /** An address, or a whole page of HTML. */
  dataValue: string;
}

interface Link {
  href?: string;
  type?: string;
}

/** What the service tells of a page. */
export interface EmbedAnswer {
  url?: string;
  /** Embeds the page. */
  html?: string;
  links?: Partial<Record<'file' | 'reader' | 'player' | 'survey' | 'app', Link[]>>;
}

function completeAddress(address: string): string {
  if (address.startsWith('//')) return `https:${address}`;
  return /^https?:\/\//.test(address) ? address : `https://${address}`;
}

/** Where it is embedded, and where its script finds more. */
const OWN_ADDRESS = /\b((?:src|data-iframely-url)=["']?)(?=\/\/([^/?"'\s>]+))/gi;

/** The service leaves the protocol of its own addresses to the page around them, and here there is none. */
function completePage(html: string): string {
  const { protocol, host, origin } = new URL(buildValues.embedUrl);
  const content = html.replace(OWN_ADDRESS, (start: string, _, found: string) =>
    found.toLowerCase() === host ? start + protocol : start,
  );
  return `<!DOCTYPE html>
<head>
  <meta name="viewport" content="width=device-width, initial-scale=1.0, maximum-scale=1.0, user-scalable=no">
  <style>html, body { margin: 0; padding: 0; overflow-x: hidden }</style>
</head>
<body>${content}<script src="${origin}/embed.js"></script>`;
}

function readAnswer({ url, html, links = {} }: EmbedAnswer): EmbedData {
  const file = links.file?.[1];
  if (file?.type === 'application/pdf' && file.href) {
    return { dataType: DATA_TYPE_PDF, dataValue: completeAddress(file.href) };
  }
  const { interactiveContentHost } = buildValues;
  const isInteractive = interactiveContentHost !== '' && url?.includes(interactiveContentHost);
  const [page] = [links.reader, links.player, links.survey, links.app].flatMap((found) => found?.[0]?.href || []);
  const address = page ?? (isInteractive ? url : undefined);
  if (address) return { dataType: DATA_TYPE_URL, dataValue: completeAddress(address) };
  if (html) return { dataType: DATA_TYPE_HTML, dataValue: completePage(html) };
  throw new Error('Could not get data type');
}

/** How an address of another site is best shown. */
export async function getEmbedUrlData(key: string, url: string): Promise<EmbedData> {
  // The service must not learn it.
  if (holdsToken(url)) return { dataType: (await isDocument(url)) ? DATA_TYPE_PDF : DATA_TYPE_URL, dataValue: url };

  const query = objectToQueryString({ api_key: key, omit_script: 1, iframe: 1, url });
  const answer = await fetchWithTimeout(`${buildValues.embedUrl}/api/iframely?${query}`);
  return readAnswer(await answer.json());
}
