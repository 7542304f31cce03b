import type { SessionDetails } from '../types';
import type { UpcomingSessionAnswer } from './answers';

/** As the platform tells it. */
type Copied = Pick<
  UpcomingSessionAnswer,
  | 'sessionId'
  | 'moduleTitle'
  | 'trainingTitle'
  | 'sessionState'
  | 'sessionStartDate'
  | 'sessionEndDate'
  | 'sessionStartDateUtc'
  | 'sessionEndDateUtc'
  | 'sessionDescription'
  | 'sessionLanguage'
  | 'sessionSeats'
  | 'sessionDuration'
  | 'nbSessionsubscription'
  | 'timeState'
  | 'canUnregister'
>;

export interface UpcomingSessionRecord extends Copied {
  sessionLocation: string | null;
  sessionRoom: string | null;
  /** The names of those who lead it, in words. */
  moderators: string;
  sessionMeetingType: string | null;
  /** Of the meeting on the screen, the empty text without one. */
  sessionMeetingUrl: string;
  /** The picture of the course for this device. */
  imageUri?: string | null;
}

/** What a list shows of a session. */
export interface UpcomingSessionCard
  extends Pick<
    UpcomingSessionRecord,
    | 'moduleTitle'
    | 'trainingTitle'
    | 'sessionStartDate'
    | 'sessionEndDate'
    | 'sessionLocation'
    | 'sessionMeetingType'
    | 'sessionMeetingUrl'
  > {
  id: UpcomingSessionRecord['sessionId'];
  /** The location, else the room. */
  sessionPlace?: string;
  image?: string | null;
}

export interface UpcomingSessionView extends SessionDetails {
  moduleTitle: string;
}

export interface UpcomingSessionsState {
  /** When the list was stored, in milliseconds. */
  lastFetchDate: number | null;
  /** Ids in the platform's order. */
  list: number[];
  /** By id. */
  items: Record<string, UpcomingSessionRecord>;
}
