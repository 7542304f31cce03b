import type { Socket } from 'socket.io-client';
import { call, type SagaGenerator, select } from 'typed-redux-saga';
import { DeveloperConfig } from '@/config/developerConfig';
import { currentEnvSelector } from '@/modules/environment/selectors';

interface Line {
  path: string;
  query: Record<string, string>;
  extraHeaders?: Record<string, string>;
}

function logStates(socket: Socket, path: string): void {
  const log = (state: string) => () => console.log(`Socket ${path}: ${state}`);
  for (const state of ['connect', 'disconnect', 'connect_error']) socket.on(state, log(state));
  socket.io.on('reconnect', log('reconnect'));
}

/** The socket connects by itself, also once more after a break. Whoever opens it disconnects it. */
export function* openSocket({ path, ...options }: Line): SagaGenerator<Socket> {
  const { SOCKET_IO_HOST, SOCKET_IO_PORT } = yield* select(currentEnvSelector);
  const { io } = yield* call(() => import('socket.io-client'));
  // Sockets that share a connection would share its query.
  const socket = io(`${SOCKET_IO_HOST}:${SOCKET_IO_PORT}${path}`, {
    ...options,
    transports: ['websocket'],
    forceNew: true,
  });
  if (DeveloperConfig.DEBUG_SOCKET_IO) logStates(socket, path);
  return socket;
}
