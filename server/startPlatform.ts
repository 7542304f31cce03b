import { createServer, type Server } from 'node:net';
import type { FastifyInstance } from 'fastify';
import { createApp, createPlatform } from './createApp';
import { createPackagesApp } from './createPackagesApp';
import type { PlatformOptions } from './platform';

export interface RunningPlatform {
  url: string;
  port: number;
  /** Where packages and outside tools are. */
  packagesUrl: string;
  close: () => Promise<void>;
}

/** Starts a platform of the caller's own. Without ports it takes free ones. */
export async function startPlatform({
  port = 0,
  packagesPort = 0,
  ...options
}: PlatformOptions & { port?: number; packagesPort?: number } = {}): Promise<RunningPlatform> {
  const platform = createPlatform(options);
  const app = createApp(platform, options);
  const packagesApp = createPackagesApp(platform);
  const close = async () => void (await Promise.all([app.close(), packagesApp.close()]));
  try {
    const ports = {
      // First of all: where both are taken, people hear of the one that they have named.
      app: await listenOnLoopback(app, port),
      packages: await listenOnLoopback(packagesApp, packagesPort),
    };
    const packagesUrl = `http://localhost:${ports.packages}`;
    Object.assign(platform.ports, ports);
    platform.launch.build.PACKAGES_URL ??= packagesUrl;
    platform.launch.build.CLOUD_URL ??= `http://localhost:${ports.app}/cloud`;
    return { url: `http://localhost:${ports.app}`, port: ports.app, packagesUrl, close };
  } catch (error) {
    await close();
    throw error;
  }
}

/**
 * `localhost` may mean either loopback address, so the one server answers on both, on the same port:
 * it listens on the first and is handed the connections that arrive at the second.
 */
async function listenOnLoopback(app: FastifyInstance, port: number): Promise<number> {
  const second = createServer({ allowHalfOpen: true, noDelay: true }, (socket) =>
    app.server.emit('connection', socket),
  );
  app.addHook('preClose', async () => void second.close());

  for (;;) {
    try {
      const takenPort = await listenOnSecond(second, port);
      const address = await app.listen({ host: '127.0.0.1', port: takenPort });
      return Number(new URL(address).port) || takenPort;
    } catch (error) {
      if (codeOf(error) !== 'EADDRINUSE') throw error;
      if (port !== 0) throw new Error(`Port ${port} is in use`, { cause: error });
      // Free on the second address, taken on the first: another one.
      second.close();
    }
  }
}

const NO_SECOND_ADDRESS = ['EADDRNOTAVAIL', 'EAFNOSUPPORT'];

/** Resolves the port that it took; on a machine without the second address, the one that was asked for. */
const listenOnSecond = (server: Server, port: number): Promise<number> =>
  new Promise((resolve, reject) => {
    server.once('error', (error) => (NO_SECOND_ADDRESS.includes(codeOf(error)) ? resolve(port) : reject(error)));
    server.listen({ host: '::1', port }, () => {
      const address = server.address();
      resolve(typeof address === 'object' && address ? address.port : port);
    });
  });

const codeOf = (error: unknown): string =>
  typeof error === 'object' && error !== null && 'code' in error ? String(error.code) : '';
