import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { countGroupSeatsTaken, countSeatsTaken } from '../courseSessions';
import { askForApproval } from '../notifications';
import { refusal } from '../platform';
import type { Course, Subscription } from '../scenarios/types';
import type { Caller } from '../sessions';
import { findCourse } from './catalog';
import { isDone, requirementsOf } from './catalogTraining';

interface Registration {
  Params: { id: string };
  /** The period, and a session for each classroom module. */
  Querystring: { by: string; ts?: string } & Record<`modulesession-${number}`, string>;
}

const ID = { type: 'string', pattern: '^\\d+$' };

const CHOICE = {
  type: 'object',
  required: ['by'],
  additionalProperties: false,
  properties: { by: { const: 'user' }, ts: ID },
  patternProperties: { '^modulesession-\\d+$': ID },
};

/** Any other status than 401 and 403 will do: for these the app asks once more, with new tokens. */
const forbid = (reason: string): Error => refusal(409, reason);

function checkRules(caller: Caller, course: Course): void {
  const { isOffered, registration, price } = course;
  if (!isOffered || !registration.isOpen) throw forbid('Nobody may register for this course');
  if (price) throw forbid('The course has to be paid for');
  const requirements = requirementsOf(caller.company, course);
  if (!requirements.every((required) => isDone(caller, required))) throw forbid('Other courses have to be done before');
}

/** Days of the chosen period. A course without periods has none to choose. */
function findPeriod({ registration: { periods } }: Course, id: string | undefined): Partial<Subscription> {
  if (periods.length === 0 && id === undefined) return {};
  const period = periods.find((candidate) => String(candidate.id) === id);
  if (!period) throw forbid('The course does not take place then');
  return { openFrom: period.startsIn, openUntil: period.endsIn };
}

function findSession({ company }: Caller, { modules }: Course, moduleId: string, sessionId: string): number {
  const module = modules.find(({ id }) => String(id) === moduleId);
  const session = module?.sessions.find(({ id }) => String(id) === sessionId);
  if (!session) throw forbid('The module has no such session');
  if (countSeatsTaken(company, session) >= session.seats) throw forbid('The session is full');
  return session.id;
}

/** Once is enough: whoever comes again stays as they are. */
function register(caller: Caller, course: Course, choose: () => Partial<Subscription>): void {
  const { subscriptions } = caller.user;
  if (subscriptions.some(({ courseId }) => courseId === course.id)) return;

  checkRules(caller, course);
  const { weeks } = course.presentation;
  subscriptions.unshift({
    courseId: course.id,
    ...(weeks && { dueIn: weeks * 7 }),
    ...(course.registration.needsApproval && { isPending: true }),
    ...choose(),
  });
  if (course.registration.needsApproval) askForApproval(caller, course);
}

/** How learners get into the courses of the catalogue. */
export const courseRegistration: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<Registration>(
    '/trainings/Marlune/marluneSubscription/:id',
    { schema: { querystring: CHOICE } },
    async (request) => {
      const caller = callerOf(request);
      const course = findCourse(caller, request.params.id);
      const { by, ts, ...sessions } = request.query;
      register(caller, course, () => ({
        ...findPeriod(course, ts),
        sessions: Object.entries(sessions).map(([name, id]) =>
          findSession(caller, course, name.replace('modulesession-', ''), id),
        ),
      }));
      return {};
    },
  );

  scope.post<{ Params: { id: string }; Body: { 'sessiongroup[]': string; users: string } }>(
    '/users/addUserToTraining/:id',
    { schema: { body: textFields('sessiongroup[]', 'users') } },
    async (request) => {
      const caller = callerOf(request);
      const course = findCourse(caller, request.params.id);
      const { 'sessiongroup[]': groupId, users } = request.body;
      if (users !== String(caller.user.id)) throw forbid('Nobody registers others');

      register(caller, course, () => {
        const group = course.registration.groups.find(({ id }) => String(id) === groupId);
        if (!group) throw forbid('The course has no such group');
        if (countGroupSeatsTaken(caller.company, group) >= group.seats) throw forbid('The group is full');
        return { sessionGroup: group.id };
      });
      return {};
    },
  );
};
