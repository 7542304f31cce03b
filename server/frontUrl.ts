import type { FastifyRequest } from 'fastify';
import type { Company } from './scenarios/types';

const LOCALHOST = /^(?:.+\.)?localhost$/i;

/**
 * Every company has a host of its own. Browsers find all names under `localhost`; others, such as an emulator, find
 * only the host that they asked.
 */
export function frontUrlOf(company: Company, { protocol, hostname, host }: FastifyRequest): string {
  const ownHost = LOCALHOST.test(hostname)
    ? host.replace(hostname, `${company.host ?? company.subdomain}.localhost`)
    : host;
  return `${protocol}://${ownHost}`;
}

/** Where packages are played, below the company's host: a browser gives the page an origin apart from the app's. */
export function playerUrlOf(company: Company, request: FastifyRequest): string {
  const frontUrl = frontUrlOf(company, request);
  return LOCALHOST.test(new URL(frontUrl).hostname) ? frontUrl.replace('://', '://player.') : frontUrl;
}

/** Whether the address is a page of this server, be it under the name of another company. */
export function isOfSameServer(address: URL, { protocol, host }: FastifyRequest): boolean {
  const withoutCompany = (name: string) => name.replace(/^.+\.(?=localhost(?::|$))/i, '');
  return address.protocol === `${protocol}:` && withoutCompany(address.host) === withoutCompany(host);
}

/** Texts are HTML that is shown elsewhere: their pictures and links still have to be found. */
export const completeText = (html: string, frontUrl: string): string =>
  html.replace(/\b(src|href)="\//g, (_, name) => `${name}="${frontUrl}/`);

/** The same for a record: every text in it that begins with a slash is an address. */
export const completeRecord = <Content>(record: Content, frontUrl: string): Content =>
  JSON.parse(JSON.stringify(record), (_, value) =>
    typeof value === 'string' && value.startsWith('/') ? frontUrl + value : value,
  );
