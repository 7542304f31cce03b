import fastify, { type FastifyInstance } from 'fastify';
import { readBody } from './bodies';
import { packagesHost } from './outside/host';
import { onlinePackages } from './outside/packages';
import { tool } from './outside/tool';
import type { Platform, Subject } from './platform';
import { logRequests } from './requestLog';

/** The path below which each subject answers. */
const SUBJECTS: Record<string, Subject> = {
  '/online': onlinePackages,
  '/packages': packagesHost,
  '/tool': tool,
};

/**
 * What others have written, at a port and so at an origin of its own: there it reaches neither the app's saved state nor
 * the platform.
 */
export function createPackagesApp(platform: Platform): FastifyInstance {
  const app = fastify({ forceCloseConnections: true, routerOptions: { maxParamLength: 4096 } });
  app.removeAllContentTypeParsers();
  app.addContentTypeParser(
    '*',
    { parseAs: 'buffer' },
    async ({ headers }: { headers: { 'content-type'?: string } }, bytes: Buffer) =>
      readBody(headers['content-type'], bytes),
  );
  logRequests(app, platform);
  for (const [prefix, subject] of Object.entries(SUBJECTS)) {
    app.register(async (scope) => subject(scope, platform), { prefix });
  }
  return app;
}
