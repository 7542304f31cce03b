import dayjs from 'dayjs';
import type { CatalogSessionAnswer } from '@/modules/catalog/answers';
import { fromToday } from './dates';
import { standingsOf } from './learning';
import type { Company, Course, CourseSession, Module, SessionGroup, Subscription } from './scenarios/types';
import type { Caller } from './sessions';

const OPENS = '09:00:00';

const countSubscriptions = ({ users }: Company, isMeant: (subscription: Subscription) => boolean): number =>
  users.flatMap(({ subscriptions }) => subscriptions).filter(isMeant).length;

export const countSeatsTaken = (company: Company, { id, seatsTaken }: CourseSession): number =>
  seatsTaken + countSubscriptions(company, ({ sessions }) => sessions?.includes(id) ?? false);

export const countGroupSeatsTaken = (company: Company, { id, seatsTaken }: SessionGroup): number =>
  seatsTaken + countSubscriptions(company, ({ sessionGroup }) => sessionGroup === id);

export const isOnScreen = ({ location, room }: CourseSession): boolean => !location && !room;

export function toSession(company: Company, module: Module, session: CourseSession) {
  const start = fromToday(session.startsIn, OPENS);
  const seatsTaken = countSeatsTaken(company, session);
  return {
    sessionId: session.id,
    sessionType: isOnScreen(session) ? 'virtual' : 'face-to-face',
    sessionState: 'validated',
    sessionLocation: session.location,
    sessionRoom: session.room,
    startdate: start,
    enddate: dayjs(start).add(session.minutes, 'minute').format('YYYY-MM-DD HH:mm:ss'),
    sessionDuration: session.minutes,
    sessionSeats: session.seats,
    sessionMeetingType: isOnScreen(session) ? 'customurl' : null,
    sessionLanguage: company.labels.languages.find(({ id }) => id === session.language)?.title ?? null,
    nbSessionsubscription: seatsTaken,
    subscribers: Array.from({ length: seatsTaken }, (_, index) => ({ place: index + 1 })),
    moduleId: module.id,
    moduleTitle: module.title,
  } satisfies CatalogSessionAnswer;
}

/** A session that somebody is registered for. */
export interface Booking {
  course: Course;
  module: Module;
  session: CourseSession;
}

/** The sessions that the learner is registered for, alone or with a group. */
export const bookingsOf = ({ company, user }: Caller): Booking[] =>
  standingsOf(company, user).flatMap(({ course, subscription }) => {
    const group = course.registration.groups.find(({ id }) => id === subscription.sessionGroup);
    const booked = [...(subscription.sessions ?? []), ...(group?.sessions ?? [])];
    return course.modules.flatMap((module) =>
      module.sessions.filter(({ id }) => booked.includes(id)).map((session) => ({ course, module, session })),
    );
  });
