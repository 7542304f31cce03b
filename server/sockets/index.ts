import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import type { FastifyInstance } from 'fastify';
import type { Platform } from '../platform';
import { socketIo } from './socketIo';
import { talkChannels } from './talkChannels';
import type { SocketKind } from './types';

/** The path below which each kind answers. They share the platform's port. */
const KINDS: Record<string, (platform: Platform) => SocketKind> = {
  '/app/': talkChannels,
  '/socket.io/': socketIo,
};

export function serveSockets(app: FastifyInstance, platform: Platform): void {
  const kinds = Object.entries(KINDS).map(([path, create]) => ({ path, ...create(platform) }));

  app.addHook('onReady', async () => {
    // While the app is being written, its bundler has sockets too, and would take all that it sees.
    const others = app.server.listeners('upgrade');
    app.server.removeAllListeners('upgrade');
    app.server.on('upgrade', (request: IncomingMessage, connection: Duplex, head: Buffer) => {
      // Whoever leaves before the answer must not end the platform.
      connection.on('error', () => connection.destroy());
      const kind = kinds.find(({ path }) => request.url?.startsWith(path));
      if (kind) kind.open(request, connection, head);
      else if (others.length === 0) connection.destroy();
      else for (const listener of others) listener.call(app.server, request, connection, head);
    });
  });
  app.addHook('preClose', async () => {
    await Promise.all(kinds.map(({ close }) => close()));
  });
}
