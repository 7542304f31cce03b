import { join } from 'node:path';
import fastify, { type FastifyInstance, type FastifyRequest } from 'fastify';
import { readBody } from './bodies';
import { serveBuiltApp } from './builtApp';
import { forwardToBundler } from './bundler';
import { allowLocalOrigins } from './crossOrigin';
import { applyFaults } from './faults';
import { leadToApp } from './frontUrl';
import type { Platform, PlatformOptions } from './platform';
import { createPushKeys } from './push';
import { logRequests } from './requestLog';
import { serveSockets } from './sockets';
import { createState } from './state';
import { SUBJECTS } from './subjects';
import { serveRecordings } from './subjects/films';
import { takeTicket } from './tickets';

/** 198.51.100.10: nobody is in the office network by chance. */
const VPN_IP_ADDRESS = 'MTk4LjUxLjEwMC4xMA==';

/** By these the services know the app. Only demo data lies behind them. */
const KEYS = {
  /** At the middleware, while nobody is signed in. */
  APP_KEY: 'demo-app-key',
  TGGL_CLIENT_KEY: 'demo-flags-key',
  PRODUCT_EVENTS_KEY: 'demo-product-key',
  PRODUCT_EVENTS_TEST_KEY: '0c2f7a914be85d36a7f1c08e5b9d2463',
  GUIDANCE_EVENTS_KEY: 'demo-guidance-key',
  ADMIN_ACCESS_CODE: '#admin',
  CUSTOMER_ACCESS_CODE: '#customer',
  /** At the store of documents. */
  BOX_TOKEN: 'demo-box-key',
  /** At the service that looks at other sites. */
  IFRAMELY_API_KEY: 'demo-embed-key',
};

/** A crash report can carry the app's whole state. */
const BODY_LIMIT = 100 * 1024 * 1024;

export const createPlatform = ({
  scenario = 'standard',
  launchArguments = {},
  build = {},
}: PlatformOptions): Platform => {
  const pushKeys = createPushKeys(process.env);
  const PUSH_PUBLIC_KEY = pushKeys.publicKey;
  return {
    launch: { arguments: launchArguments, build: { VPN_IP_ADDRESS, ...KEYS, PUSH_PUBLIC_KEY, ...build } },
    pushKeys,
    state: createState(scenario),
    companyLines: new Set(),
    channelLines: new Set(),
    ports: { app: 0, packages: 0 },
  };
};

export function createApp(
  platform: Platform,
  { webRoot = join(__dirname, '../dist'), devServer }: PlatformOptions = {},
): FastifyInstance {
  const app = fastify({
    rewriteUrl: (request) => takeTicket(platform, request),
    forceCloseConnections: true,
    bodyLimit: BODY_LIMIT,
    // A path can hold a token.
    routerOptions: { maxParamLength: 4096 },
    // A misspelt field is an error, not a field that is left out.
    ajv: { customOptions: { removeAdditional: false, coerceTypes: false } },
  });

  app.removeAllContentTypeParsers();
  app.addContentTypeParser('*', { parseAs: 'buffer' }, async ({ headers }: FastifyRequest, bytes: Buffer) =>
    readBody(headers['content-type'], bytes),
  );
  // As text, the part of a film would no longer be the same, and "42" would be a number.
  app.addContentTypeParser(
    'application/offset+octet-stream',
    { parseAs: 'buffer' },
    async (_: FastifyRequest, bytes: Buffer) => bytes,
  );

  allowLocalOrigins(app);
  // Calls that a fault answers are in the log too.
  logRequests(app, platform);
  applyFaults(app, platform);
  leadToApp(app);

  for (const [prefix, subject] of Object.entries(SUBJECTS)) {
    app.register(
      async (scope) => {
        subject(scope, platform);
        scope.all('/*', async (_request, reply) => reply.callNotFound());
      },
      { prefix },
    );
  }
  serveRecordings(app);
  if (devServer) forwardToBundler(app, platform, devServer);
  else serveBuiltApp(app, platform, webRoot);
  serveSockets(app, platform);
  return app;
}
