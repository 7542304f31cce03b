import type { SessionDetails, SessionRecord } from '../types';
import type { UpcomingSessionAnswer } from './answers';

/** What only a module tells of its sessions. */
type OfModule = 'trainingState' | 'sessionRegistered' | 'canRegister' | 'sessionType' | 'moduleDocuments';

export interface UpcomingSessionRecord
  extends Omit<SessionRecord, OfModule>,
    Pick<UpcomingSessionAnswer, 'moduleTitle' | 'trainingTitle'> {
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
