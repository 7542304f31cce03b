import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';

/** One protocol over web sockets. */
export interface SocketKind {
  /** Takes over a connection that asks for a web socket. */
  open: (request: IncomingMessage, connection: Duplex, head: Buffer) => void;
  close: () => unknown;
}
