import type { CatalogSessionAnswer } from '@/modules/catalog/answers';
import { clockIn, inParis, parisToUtc } from './dates';
import type { Company, CourseSession, Module, SessionGroup, Subscription } from './scenarios/types';

const countSubscriptions = ({ users }: Company, isMeant: (subscription: Subscription) => boolean): number =>
  users.flatMap(({ subscriptions }) => subscriptions).filter(isMeant).length;

export const countSeatsTaken = (company: Company, { id, seatsTaken }: CourseSession): number =>
  seatsTaken + countSubscriptions(company, ({ sessions }) => sessions?.includes(id) ?? false);

export const countGroupSeatsTaken = (company: Company, { id, seatsTaken }: SessionGroup): number =>
  seatsTaken + countSubscriptions(company, ({ sessionGroup }) => sessionGroup === id);

export const isOnScreen = ({ location, room }: CourseSession): boolean => !location && !room;

export const typeOf = (session: CourseSession): string => (isOnScreen(session) ? 'virtual' : 'face-to-face');

/** "customurl" where somebody has given the address of the meeting. */
export function meetingTypeOf(session: CourseSession): string | null {
  if (session.meetingUrl) return 'customurl';
  return isOnScreen(session) ? 'demo' : null;
}

export const languageOf = ({ labels }: Company, { language }: CourseSession): string | null =>
  labels.languages.find(({ id }) => id === language)?.title ?? null;

/** By the clocks of Paris, and by those of UTC. */
export function timesOf({ startsIn, startsAt, minutes }: CourseSession) {
  const start = inParis(startsIn, startsAt);
  const end = inParis(startsIn, startsAt, minutes);
  return { start, end, startUtc: parisToUtc(start), endUtc: parisToUtc(end) };
}

type TimeState = 'upcoming' | 'ongoing' | 'finished';

export function timeStateOf(session: CourseSession): TimeState {
  const { startUtc, endUtc } = timesOf(session);
  const now = clockIn('UTC');
  if (now < startUtc) return 'upcoming';
  return now < endUtc ? 'ongoing' : 'finished';
}

export function toSession(company: Company, module: Module, session: CourseSession) {
  const { start, end } = timesOf(session);
  const seatsTaken = countSeatsTaken(company, session);
  return {
    sessionId: session.id,
    sessionType: typeOf(session),
    sessionState: session.state,
    sessionLocation: session.location,
    sessionRoom: session.room,
    startdate: start,
    enddate: end,
    sessionDuration: session.minutes,
    sessionSeats: session.seats,
    sessionMeetingType: meetingTypeOf(session),
    sessionLanguage: languageOf(company, session),
    nbSessionsubscription: seatsTaken,
    subscribers: Array.from({ length: seatsTaken }, (_, index) => ({ place: index + 1 })),
    moduleId: module.id,
    moduleTitle: module.title,
  } satisfies CatalogSessionAnswer;
}
