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

/** Texts are HTML that is shown elsewhere: their pictures and links still have to be found. */
export const completeText = (html: string, frontUrl: string): string =>
  html.replace(/\b(src|href)="\//g, (_, name) => `${name}="${frontUrl}/`);
