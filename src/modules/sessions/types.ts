import type { DocumentAnswer, SessionAnswer } from './answers';

/** One date of a classroom module, and what the learner may do about it. Its local times are digits of a clock. */
export interface SessionRecord
  extends Omit<SessionAnswer, 'sessionStartdate' | 'moderators' | 'sessionMeetingType' | 'sessionMeetingUrl'> {
  sessionStartDate?: string | null;
  /** The names of those who lead it. */
  moderators: string;
  sessionMeetingType: string | null;
  /** The empty text without a meeting on the screen. */
  sessionMeetingUrl: string;
  moduleDocuments?: DocumentAnswer[] | null;
}

export interface SessionsState {
  /** By id. What the platform no longer lists stays. */
  items: Record<string, SessionRecord | undefined>;
}

export interface SessionPlace {
  sessionLocation1?: string;
  sessionLocation2?: string;
  /** To look for on a map, or a web address. */
  sessionAddress?: string;
}

type ShownAsStored =
  | 'sessionId'
  | 'nbSessionsubscription'
  | 'sessionSeats'
  | 'timeState'
  | 'sessionState'
  | 'sessionRegistered'
  | 'moderators'
  | 'sessionDescription'
  | 'sessionLanguage'
  | 'canUnregister';

/** What is shown of any session. "-" stands for what nobody has said. */
export interface SessionDetails extends Pick<SessionRecord, ShownAsStored>, SessionPlace {
  sessionStartDate: string;
  sessionEndDate: string;
  /** In words, such as "1h30". */
  sessionDuration: string;
  /** The empty text when there is nothing to join. */
  meetingUrl: string;
  canPerformActions: boolean;
}

/** The same of one among a module's, with what only the module tells. */
export interface SessionView
  extends SessionDetails,
    Pick<SessionRecord, 'trainingState' | 'canRegister' | 'sessionType' | 'moduleDocuments'> {}
