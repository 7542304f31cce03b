import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Platform } from './platform';
import type { Company } from './scenarios/types';

const LOCALHOST = /^(?:.+\.)?localhost$/i;

const withoutCompany = (host: string): string => host.replace(/^.+\.(?=localhost(?::|$))/i, '');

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

/** The company whose host was asked. */
export const companyAt = ({ state }: Platform, request: FastifyRequest): Company | undefined =>
  state.data.companies.find((company) => frontUrlOf(company, request) === `${request.protocol}://${request.host}`);

/** All companies share one app: there somebody who opens a company's link is signed in already. */
export function leadToApp(app: FastifyInstance): void {
  app.addHook('onRequest', async ({ routeOptions, headers, protocol, host, url }, reply) => {
    const isPage = routeOptions.url === '/*' && headers['sec-fetch-dest'] === 'document';
    const appHost = withoutCompany(host);
    if (isPage && appHost !== host) return reply.redirect(`${protocol}://${appHost}${url}`);
  });
}

/** Where packages are played, below the company's host: a browser gives the page an origin apart from the app's. */
export function playerUrlOf(company: Company, request: FastifyRequest): string {
  const frontUrl = frontUrlOf(company, request);
  return LOCALHOST.test(new URL(frontUrl).hostname) ? frontUrl.replace('://', '://player.') : frontUrl;
}

/** Whether the address is a page of this server, be it under the name of another company. */
export function isOfSameServer(address: URL, { protocol, host }: FastifyRequest): boolean {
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
