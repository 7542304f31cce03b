import dayjs from 'dayjs';
import type { CatalogSessionAnswer } from '@/modules/catalog/answers';
import { fromToday } from './dates';
import type { Company, CourseSession, Module, SessionGroup, Subscription } from './scenarios/types';

const OPENS = '09:00:00';

const countSubscriptions = ({ users }: Company, isMeant: (subscription: Subscription) => boolean): number =>
  users.flatMap(({ subscriptions }) => subscriptions).filter(isMeant).length;

export const countSeatsTaken = (company: Company, { id, seatsTaken }: CourseSession): number =>
  seatsTaken + countSubscriptions(company, ({ sessions }) => sessions?.includes(id) ?? false);

export const countGroupSeatsTaken = (company: Company, { id, seatsTaken }: SessionGroup): number =>
  seatsTaken + countSubscriptions(company, ({ sessionGroup }) => sessionGroup === id);

export const isOnScreen = ({ location }: CourseSession): boolean => !location;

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
    sessionMeetingType: isOnScreen(session) ? 'demo' : null,
    sessionLanguage: company.labels.languages.find(({ id }) => id === session.language)?.title ?? null,
    nbSessionsubscription: seatsTaken,
    subscribers: Array.from({ length: seatsTaken }, (_, index) => ({ place: index + 1 })),
    moduleId: module.id,
    moduleTitle: module.title,
  } satisfies CatalogSessionAnswer;
}
