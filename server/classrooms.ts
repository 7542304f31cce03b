import { type Element, type Standing, standingsOf } from './learning';
import { refusal } from './platform';
import type { CourseSession, HalfDay, Module } from './scenarios/types';
import type { Caller } from './sessions';

/** A classroom session in a course that somebody follows. */
export interface Classroom {
  standing: Standing;
  module: Module;
  session: CourseSession;
}

export const classroomsOf = ({ company, user }: Caller): Classroom[] =>
  standingsOf(company, user).flatMap((standing) =>
    standing.course.modules.flatMap((module) => module.sessions.map((session) => ({ standing, module, session }))),
  );

export function findClassroom(caller: Caller, sessionId: string): Classroom {
  const classroom = classroomsOf(caller).find(({ session }) => String(session.id) === sessionId);
  if (!classroom) throw refusal(404, 'The user follows no course with this session');
  return classroom;
}

/** The one that the link of a mail is about. */
export const findMailed = (caller: Caller, token: string, data: string): Classroom | undefined =>
  classroomsOf(caller).find(({ session: { mail } }) => mail?.token === token && mail.data === data);

/** A classroom as an element of its course. */
export function findModule({ company, user }: Caller, moduleId: string): { standing: Standing; element: Element } {
  const isMeant = ({ step, module }: Element) => !step && String(module.id) === moduleId;
  for (const standing of standingsOf(company, user)) {
    const element = standing.elements.find(isMeant);
    if (element) return { standing, element };
  }
  throw refusal(404, 'The user follows no course with this classroom');
}

/** Whether the learner has a place in the session, alone or with a group. */
export function isBooked({ course, subscription }: Standing, { id }: CourseSession): boolean {
  const group = course.registration.groups.find((candidate) => candidate.id === subscription.sessionGroup);
  return [subscription.sessions, group?.sessions].some((sessions) => sessions?.includes(id));
}

export const hasSigned = ({ standing, session }: Classroom, halfDay: HalfDay): boolean =>
  (standing.subscription.signatures ?? []).some(
    (signature) => signature.sessionId === session.id && signature.halfDay === halfDay,
  );

/** The first half-day for which the learner has yet to sign. */
export function findHalfDay(classroom: Classroom): HalfDay | undefined {
  const { standing, session } = classroom;
  if (session.startsIn > 0 || !isBooked(standing, session)) return undefined;
  return session.halfDays?.find((halfDay) => !hasSigned(classroom, halfDay));
}
