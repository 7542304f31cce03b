import type { FastifyInstance } from 'fastify';

const LOCAL_ORIGIN = /^https?:\/\/(?:(?:[\w-]+\.)*localhost|127\.0\.0\.1|\[::1\])(?::\d+)?$/;

const TEN_MINUTES = 600;

/** Each company is a host, and so an origin, of its own: their pages may call one another. */
export function allowLocalOrigins(app: FastifyInstance): void {
  app.addHook('onRequest', async ({ method, headers }, reply) => {
    reply.header('Vary', 'Origin');
    if (!headers.origin || !LOCAL_ORIGIN.test(headers.origin)) return;

    reply.header('Access-Control-Allow-Origin', headers.origin);
    reply.header('Access-Control-Expose-Headers', 'Reason, api-message');
    const wantedMethod = headers['access-control-request-method'];
    if (method !== 'OPTIONS' || !wantedMethod) return;

    reply.header('Access-Control-Allow-Methods', wantedMethod);
    reply.header('Access-Control-Allow-Headers', headers['access-control-request-headers'] ?? '');
    reply.header('Access-Control-Max-Age', TEN_MINUTES);
    return reply.code(204).send();
  });
}
