import type { CalendarEvent } from '@/platform/calendar/types';
import { toItemList } from '@/utils/itemLists';
import { toWholeNumber } from '@/utils/numbers';
import { TimeHelper } from '@/utils/TimeHelper';
import type { CommonSessionAnswer, ModeratorAnswer, ModuleSessionsAnswer, SessionAnswer } from './answers';
import type { SessionDetails, SessionPlace, SessionRecord } from './types';

/** Where a session takes place. Nothing when nobody has said. */
export const formatEventLocation = (location?: string | null, room?: string | null): string | undefined =>
  [location, room].filter(Boolean).join(' - ') || undefined;

/** Null when nobody has said anything. */
const trimText = (text?: string | null): string | null => (text ? text.trim() : null);

const getName = ({ userFirstname, userLastname, userUsername }: ModeratorAnswer): string =>
  userFirstname ? `${userFirstname} ${userLastname ?? ''}`.trim() : (userUsername ?? '');

/** The names of those who lead a session, else of those who lead its module. */
export const getModerators = (moderators?: ModeratorAnswer[] | null, trainers?: ModeratorAnswer[] | null): string =>
  ((moderators?.length ? moderators : trainers) ?? []).map(getName).join(', ');

export const formatCommonFields = (session: CommonSessionAnswer, trainers?: ModeratorAnswer[] | null) => ({
  sessionId: session.sessionId,
  sessionState: session.sessionState,
  timeState: session.timeState,
  sessionStartDateUtc: session.sessionStartDateUtc,
  sessionEndDate: session.sessionEndDate,
  sessionEndDateUtc: session.sessionEndDateUtc,
  sessionDuration: session.sessionDuration,
  sessionLocation: trimText(session.sessionLocation),
  sessionRoom: trimText(session.sessionRoom),
  sessionMeetingType: session.sessionMeetingType || null,
  sessionMeetingUrl: session.sessionMeetingUrl || '',
  sessionSeats: session.sessionSeats,
  nbSessionsubscription: session.nbSessionsubscription,
  canUnregister: session.canUnregister,
  moderators: getModerators(session.moderators, trainers),
  sessionDescription: session.sessionDescription,
  sessionLanguage: session.sessionLanguage,
});

const formatSession = (
  session: SessionAnswer,
  trainers: ModuleSessionsAnswer['trainers'],
  moduleDocuments: ModuleSessionsAnswer['documents'],
): SessionRecord => ({
  ...formatCommonFields(session, trainers),
  sessionStartDate: session.sessionStartdate,
  trainingState: session.trainingState,
  sessionRegistered: session.sessionRegistered,
  canRegister: session.canRegister,
  sessionType: session.sessionType,
  moduleDocuments,
});

export const formatSessions = (
  sessions: SessionAnswer[],
  trainers?: ModuleSessionsAnswer['trainers'],
  documents?: ModuleSessionsAnswer['documents'],
) =>
  toItemList(
    sessions.map((session) => [toWholeNumber(session.sessionId), formatSession(session, trainers, documents)]),
  );

/** In two lines: a room alone moves up. */
export function formatSessionLocation(location?: string | null, room?: string | null): SessionPlace {
  const [sessionLocation1, sessionLocation2] = [location, room].flatMap((line) => line || []);
  return { sessionLocation1, sessionLocation2, sessionAddress: location || undefined };
}

/** What is known of any session: of a module's, and of one that the learner has booked. */
type KnownSession = Omit<SessionRecord, 'trainingState' | 'sessionType' | 'moduleDocuments'>;

const formatMeetingUrl = (session: KnownSession): string =>
  session.sessionRegistered && session.sessionMeetingType && session.timeState !== 'finished'
    ? session.sessionMeetingUrl
    : '';

export function formatDetails(session: KnownSession): SessionDetails {
  const meetingUrl = formatMeetingUrl(session);
  return {
    sessionId: session.sessionId,
    nbSessionsubscription: session.nbSessionsubscription,
    sessionSeats: session.sessionSeats,
    timeState: session.timeState,
    sessionState: session.sessionState,
    sessionRegistered: session.sessionRegistered,
    moderators: session.moderators,
    sessionDescription: session.sessionDescription,
    sessionLanguage: session.sessionLanguage,
    canUnregister: session.canUnregister,
    sessionStartDate: session.sessionStartDate || '-',
    sessionEndDate: session.sessionEndDate || '-',
    ...formatSessionLocation(session.sessionLocation, session.sessionRoom),
    sessionDuration: TimeHelper.clockFormatTime(session.sessionDuration),
    meetingUrl,
    canPerformActions: Boolean(meetingUrl || session.canRegister || session.canUnregister),
  };
}

/** In UTC, so that it stands at the right time in every calendar. */
export const formatCalendarEvent = (session: KnownSession, title: string, timeZone: string): CalendarEvent => ({
  title,
  startDate: TimeHelper.formatDateToISO(session.sessionStartDateUtc) || undefined,
  endDate: TimeHelper.formatDateToISO(session.sessionEndDateUtc) || undefined,
  location: formatEventLocation(session.sessionLocation, session.sessionRoom),
  timeZone,
});
