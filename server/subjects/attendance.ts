import type { PendingSignatureAnswer } from '@/modules/sessions/signatures/answers';
import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { type Classroom, findClassroom, findHalfDay, findMailed, hasSigned } from '../classrooms';
import { timesOf } from '../courseSessions';
import { refusal } from '../platform';
import type { HalfDay } from '../scenarios/types';
import type { Caller } from '../sessions';
import { readSigned, sign } from '../signatures';
import { nameFor } from '../userTexts';

interface OfSession {
  Params: { session: string };
}

/** What a salt says: who is to sign for what. */
interface Sheet {
  userId: number;
  sessionId: number;
  halfDay: HalfDay;
}

/** Holds signs that mean something else in an address. */
const toSalt = (sheet: Sheet): string => sign(sheet).replace('.', '+&');
const readSalt = (salt: string) => readSigned<Sheet>(salt.replace('+&', '.'));

/** Of the learner to the session. */
const registrationOf = ({ user }: Caller, { session }: Classroom): string => `${user.id}${session.id}`;

/** Nothing when the learner has nothing to sign. */
function toPending(caller: Caller, classroom: Classroom | undefined): PendingSignatureAnswer | undefined {
  const halfDay = classroom && findHalfDay(classroom);
  if (!halfDay) return undefined;
  const { session, module } = classroom;
  return {
    salt: toSalt({ userId: caller.user.id, sessionId: session.id, halfDay }),
    date: timesOf(session).start,
    halfday: nameFor(caller.user, halfDay),
    idsessionsubscription: registrationOf(caller, classroom),
    period: halfDay,
    sessionTitle: module.title,
  };
}

const CLAIM = ['salt', 'iduser', 'idsession', 'idsessionsubscription', 'period'] as const;

/** What somebody says of a signature. */
type Claim = Record<(typeof CLAIM)[number], string>;

type Form = Record<`data[${'signature' | keyof Claim}]`, string>;

const FORM = textFields('data[signature]', ...CLAIM.map((name) => `data[${name}]`));

/** A form may bring the salt as it stands in an address. */
function readClaim(form: Form): Claim {
  const salt = form['data[salt]'];
  return {
    salt: salt.includes('&') ? salt : decodeURIComponent(salt),
    iduser: form['data[iduser]'],
    idsession: form['data[idsession]'],
    idsessionsubscription: form['data[idsessionsubscription]'],
    period: form['data[period]'],
  };
}

/** The sheet that a claim is about. It counts only for the one who calls. */
function findSheet(caller: Caller, claim: Claim) {
  const classroom = findClassroom(caller, claim.idsession);
  const sheet = readSalt(claim.salt);
  const isAskedFor =
    sheet?.userId === caller.user.id && sheet.sessionId === classroom.session.id && sheet.halfDay === claim.period;
  const isOwn =
    claim.iduser === String(caller.user.id) && claim.idsessionsubscription === registrationOf(caller, classroom);
  if (!isAskedFor || !isOwn) throw refusal(409, 'Nobody has asked the user for this signature');
  return { classroom, halfDay: sheet.halfDay };
}

/** What learners sign to tell that they were there. */
export const attendance: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<OfSession>('/sessions/getPendingSignatureInfoForSession/:session', async (request) => {
    const caller = callerOf(request);
    return toPending(caller, findClassroom(caller, request.params.session));
  });

  scope.get<{ Querystring: { token: string; type: string } }>(
    '/tokens/getIsValid',
    { schema: { querystring: textFields('token', 'type') } },
    async (request) => {
      const { token, type } = request.query;
      const modules = callerOf(request).company.courses.flatMap((course) => course.modules);
      const isKnown = modules.some(({ sessions }) => sessions.some(({ mail }) => mail?.token === token));
      return { isValid: type === 'sign_attendance' && isKnown };
    },
  );

  scope.get<{ Querystring: { token: string; data: string } }>(
    '/sessions/accessSignatureFromAttendanceEmail',
    { schema: { querystring: textFields('token', 'data') } },
    async (request) => {
      const caller = callerOf(request);
      const { token, data } = request.query;
      return toPending(caller, findMailed(caller, token, data));
    },
  );

  scope.post<{ Body: Form }>('/sessionsignatures/postSignatureNoAuth', { schema: { body: FORM } }, async (request) => {
    const { classroom, halfDay } = findSheet(callerOf(request), readClaim(request.body));
    const { standing, session } = classroom;
    if (hasSigned(classroom, halfDay)) throw refusal(409, 'The half-day is signed for');
    if (!request.body['data[signature]']) throw refusal(400, 'There is nothing in the signature');

    const signatures = [...(standing.subscription.signatures ?? []), { sessionId: session.id, halfDay }];
    standing.subscription.signatures = signatures;
    return { id: signatures.length };
  });

  scope.get<{ Querystring: Claim }>(
    '/sessionsignatures/isFull',
    { schema: { querystring: textFields(...CLAIM) } },
    async (request) => !findHalfDay(findSheet(callerOf(request), request.query).classroom),
  );

  scope.post<OfSession & { Body: { user?: string; idss?: string; action?: string } }>(
    '/trainings/Training/trainingSessionAttended/:session',
    { schema: { body: textFields('noAuthRequest') } },
    async (request) => {
      const caller = callerOf(request);
      const classroom = findClassroom(caller, request.params.session);
      const { subscription } = classroom.standing;
      const { session } = classroom;
      if (!session.halfDays?.some((halfDay) => hasSigned(classroom, halfDay))) {
        throw refusal(409, 'The user has not signed');
      }
      const { user, idss, action } = request.body;
      if (!action) return {};

      const isOwn = user === String(caller.user.id) && idss === registrationOf(caller, classroom);
      if (!isOwn || action !== 'yes' || findHalfDay(classroom)) throw refusal(409, 'The sheet is not complete');
      subscription.attended = [...new Set([...(subscription.attended ?? []), session.id])];
      return {};
    },
  );
};
