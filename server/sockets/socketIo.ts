import { createServer } from 'node:http';
import type { Server } from 'socket.io';
import type { Platform } from '../platform';
import { serveCompanies } from './companies';
import { serveSessionTime } from './sessionTime';
import type { SocketKind } from './types';

async function start(platform: Platform): Promise<Server> {
  const { Server } = await import('socket.io');
  // The library is handed its connections, so the server that it wants never listens.
  const io = new Server(createServer(), { serveClient: false, transports: ['websocket'] });
  serveCompanies(io, platform);
  serveSessionTime(io, platform);
  return io;
}

/** Started by its first connection: it loads slowly, and most tests have none. */
export function socketIo(platform: Platform): SocketKind {
  let running: Promise<Server> | undefined;
  return {
    open: async (request, connection, head) => {
      running ??= start(platform);
      (await running).engine.handleUpgrade(request, connection, head);
    },
    close: async () => (await running)?.close(),
  };
}
