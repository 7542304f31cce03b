import type { IncomingMessage } from 'node:http';
import type { Platform } from './platform';
import { createToken } from './sessions';

const LIFETIME = 30_000;

/** The pages' bridge knows the name too: it takes the ticket out of the address that they see. */
const LAST_IN_QUERY = /^(.*)[?&]frame-ticket=(\w+)$/;

/** These tell whose connection, cookies and page a load comes with. Nobody sets them for a browser. */
const OWN_OF_BROWSER = /^(?:connection|content-length|cookie|host|origin|transfer-encoding|upgrade|sec-.*)$/i;

/** The same address, good for one load with these headers. */
export function addTicket({ state }: Platform, address: string, headers: Record<string, string>): string {
  const page = new URL(address);
  const ticket = createToken();
  const allowed = Object.entries(headers).filter(([name]) => !OWN_OF_BROWSER.test(name));
  state.tickets.set(ticket, {
    host: page.host,
    path: page.pathname + page.search,
    headers: Object.fromEntries(allowed.map(([name, value]) => [name.toLowerCase(), value])),
    end: Date.now() + LIFETIME,
  });
  page.search += `${page.search && '&'}frame-ticket=${ticket}`;
  return page.href;
}

/** Runs before anything else sees the request, and gives the address without the ticket. */
export function takeTicket({ state }: Platform, { url = '', headers }: IncomingMessage): string {
  const [, path, ticket = ''] = LAST_IN_QUERY.exec(url) ?? [];
  if (path === undefined) return url;

  const load = state.tickets.get(ticket);
  state.tickets.delete(ticket);
  if (load?.host === headers.host && load?.path === path && load.end > Date.now()) Object.assign(headers, load.headers);
  return path;
}
