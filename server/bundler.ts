import { text } from 'node:stream/consumers';
import type { FastifyInstance } from 'fastify';
import { withLaunchRecord } from './builtApp';
import type { Platform } from './platform';

/** While the app is being written, its bundler answers whatever the platform does not know. */
export function forwardToBundler(app: FastifyInstance, { launch }: Platform, address: string): void {
  app.register(async (scope) => {
    // Only developers need it, and every test would load it.
    const { default: httpProxy } = await import('@fastify/http-proxy');
    scope.removeAllContentTypeParsers();
    scope.register(httpProxy, {
      upstream: address,
      websocket: true,
      // The first bundle takes as long as it takes.
      undici: { headersTimeout: 0, bodyTimeout: 0 },
      replyOptions: {
        // The bundler refuses pages of other hosts than its own, and a compressed page could not be completed here.
        rewriteRequestHeaders: (_request, headers) => ({
          ...headers,
          origin: undefined,
          'accept-encoding': 'identity',
        }),
        onResponse: (_request, reply, { stream }) => {
          if (!String(reply.getHeader('content-type')).startsWith('text/html')) {
            reply.send(stream);
            return;
          }
          const send = (page: unknown) => reply.send(page);
          for (const name of ['content-length', 'etag', 'last-modified']) reply.removeHeader(name);
          reply.header('Cache-Control', 'no-cache');
          text(stream)
            .then((page) => withLaunchRecord(page, launch))
            .then(send, send);
        },
      },
    });
  });
}
