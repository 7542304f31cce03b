import { extname, join } from 'node:path';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { contentTypeOf, pathBelow, readIfThere } from './files';
import { type Platform, withoutQuery } from './platform';

/** What is built under the hash of its content never changes. */
const HASHED = /[.-][0-9a-f]{32}\./;

/** The build's packed copies, from the smallest to the one that everybody takes. */
const PACKED = [
  { encoding: 'br', ending: '.br' },
  { encoding: 'gzip', ending: '.gz' },
];

const READING = ['GET', 'HEAD'];

/** The app itself knows its pages: an address that names no file is one of them. */
const isPage = (path: string): boolean => !extname(path) || path === '/index.html';

export const isBuiltFile = ({ method, url, routeOptions }: FastifyRequest): boolean =>
  routeOptions.url === '/*' && !(READING.includes(method) && isPage(withoutQuery(url)));

export function withLaunchRecord(page: string, launch: Platform['launch']): string {
  // No value can end the element that holds it.
  const record = JSON.stringify(launch).replaceAll('<', '\\u003c');
  return page.replace(/(id="launch">)[^<]*/, (_, start) => start + record);
}

async function findPacked(path: string, accepted = '') {
  const names = accepted.split(/[\s,;]+/);
  for (const { encoding, ending } of PACKED) {
    const content = names.includes(encoding) ? await readIfThere(path + ending) : null;
    if (content) return { encoding, content };
  }
  return undefined;
}

export function serveBuiltApp(app: FastifyInstance, { launch }: Platform, webRoot: string): void {
  app.get<{ Params: { '*': string } }>('/*', async ({ url, headers, params }, reply) => {
    if (isPage(withoutQuery(url))) {
      const page = await readIfThere(join(webRoot, 'index.html'));
      if (!page) return reply.code(404).send({ message: 'The web app is not built' });
      reply.header('Cache-Control', 'no-cache').type('text/html; charset=utf-8');
      return withLaunchRecord(page.toString(), launch);
    }

    const path = pathBelow(webRoot, params['*']);
    const packed = await findPacked(path, headers['accept-encoding']?.toString());
    const file = packed?.content ?? (await readIfThere(path));
    if (!file) return reply.callNotFound();

    if (packed) reply.header('Content-Encoding', packed.encoding);
    reply.header('Vary', 'Origin, Accept-Encoding');
    reply.header('Cache-Control', HASHED.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache');
    return reply.type(contentTypeOf(path)).send(file);
  });
}
