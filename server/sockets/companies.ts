import type { Server, Socket } from 'socket.io';
import type { CompanyLine, Platform } from '../platform';
import { sign } from '../signatures';

/** The app's own key to the sockets of this server family. */
const SOCKETS_KEY = 'e5b80c4d17f2a963be5b80c4d17f2a96e5b80c4d17f2a963be5b80c4d17f2a96';

/** Lets a user listen to a company. */
export const signListener = (companyId: string, userId: number): string => sign({ companyId, userId });

const companyIdOf = ({ nsp }: Socket): string => nsp.name.replace('/company_', '');

/** Tells each app who is there, and everybody when somebody comes or goes. */
export function serveCompanies(io: Server, { companyLines }: Platform): void {
  const linesOf = (companyId: string): CompanyLine[] =>
    [...companyLines].filter((line) => line.companyId === companyId);
  const usersOf = (companyId: string): number[] => [...new Set(linesOf(companyId).map(({ userId }) => userId))];

  /** Somebody with two devices is there until the second one leaves. */
  const announce = ({ companyId, userId }: CompanyLine, change: 'online' | 'offline') => {
    if (usersOf(companyId).includes(userId)) return;
    for (const line of linesOf(companyId)) {
      line.send(`platform-user-${change}`, { event: `event_${change}`, message: { userId } });
    }
  };

  io.of(/^\/company_\w+$/)
    .use((socket, next) => {
      const { socketIoAuthKey, authSignature, userId } = socket.handshake.query;
      const isAllowed =
        socketIoAuthKey === SOCKETS_KEY && authSignature === signListener(companyIdOf(socket), Number(userId));
      next(isAllowed ? undefined : new Error('The app may not listen to this company'));
    })
    .on('connection', (socket) => {
      const line: CompanyLine = {
        companyId: companyIdOf(socket),
        userId: Number(socket.handshake.query.userId),
        send: (event, data) => void socket.emit(event, data),
      };
      announce(line, 'online');
      companyLines.add(line);
      line.send('message', { event: 'event_connected', message: { onlineUsers: usersOf(line.companyId) } });

      socket.on('disconnect', () => {
        companyLines.delete(line);
        announce(line, 'offline');
      });
    });
}
