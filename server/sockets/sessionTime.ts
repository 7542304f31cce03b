import type { Server } from 'socket.io';
import { readBody } from '../bodies';
import type { Platform } from '../platform';
import { logFrame } from '../requestLog';
import type { Caller } from '../sessions';
import { readSigned, sign } from '../signatures';
import { addTime, findStep } from '../stepRecords';

/** Lets an app report the time that a user spends on one step. */
interface Permit {
  companyId: string;
  userId: number;
  stepId: number;
}

export const signPermit = ({ company, user }: Caller, stepId: number): string =>
  sign({ companyId: String(company.id), userId: user.id, stepId } satisfies Permit);

function findCaller({ state }: Platform, { companyId, userId }: Permit): Caller | undefined {
  const company = state.data.companies.find(({ id }) => String(id) === companyId);
  const user = company?.users.find(({ id }) => id === userId);
  return company && user && { company, user };
}

const PATH = '/updateSessionTime';

export function serveSessionTime(io: Server, platform: Platform): void {
  /** Who reports, as long as the step is open to them. */
  const findReporter = (permit: Permit | undefined): Caller | undefined => {
    const caller = permit && findCaller(platform, permit);
    return caller && findStep(caller, permit.stepId) ? caller : undefined;
  };

  io.of(PATH).use((socket, next) => {
    const isAllowed = findReporter(readSigned(socket.handshake.query.token));
    next(isAllowed ? undefined : new Error('The token is good for no step'));
  });

  io.of(PATH).on('connection', (socket) => {
    socket.on('message', (text: unknown) => {
      const frame = readBody('', Buffer.from(String(text)));
      logFrame(platform, socket.request, PATH, frame);

      const { status, token }: { status?: unknown; token?: unknown } = Object(frame);
      const permit = readSigned<Permit>(token);
      const reporter = findReporter(permit);
      if (status === 'addTime' && permit && reporter) addTime(reporter, permit.stepId);
    });
  });
}
