import type { NavAnswer, SessionsModuleAnswer } from '@/modules/courseModules/answers';

/** Somebody who leads a session. */
export interface ModeratorAnswer {
  userFirstname?: string | null;
  userLastname?: string | null;
  userUsername?: string | null;
}

export interface DocumentAnswer {
  documentName: string;
  url: string;
}

type Text = string | null;

/** What is told alike of a module's session, and of one that the learner has booked. */
export interface CommonSessionAnswer {
  sessionId: number | string;
  /** In minutes. */
  sessionDuration?: number | null;
  /** By the clock of the place. */
  sessionEndDate?: Text;
  sessionStartDateUtc?: Text;
  sessionEndDateUtc?: Text;
  sessionLocation?: Text;
  sessionRoom?: Text;
  /** How many have registered. */
  nbSessionsubscription?: number | null;
  sessionSeats?: number | null;
  /** "upcoming", "ongoing" or "finished". */
  timeState?: Text;
  /** What the organiser says: "pending", "validated" or another word. */
  sessionState?: Text;
  canUnregister?: boolean | null;
  moderators?: ModeratorAnswer[] | null;
  /** HTML. */
  sessionDescription?: Text;
  sessionLanguage?: Text;
  /** Such as "customurl". */
  sessionMeetingType?: Text;
  sessionMeetingUrl?: Text;
}

/** One date of a classroom module, and what the learner may do about it. */
export interface SessionAnswer extends CommonSessionAnswer {
  trainingState?: Text;
  sessionRegistered?: boolean | null;
  /** By the clock of the place. */
  sessionStartdate?: Text;
  canRegister?: boolean | null;
  /** "virtual" or "face-to-face". */
  sessionType?: Text;
}

/** All that a learner is told of a classroom module. */
export interface ModuleSessionsAnswer {
  sessions: SessionAnswer[];
  /** They lead the sessions that name nobody. */
  trainers?: ModeratorAnswer[] | null;
  documents?: DocumentAnswer[] | null;
  nav: NavAnswer;
  module: SessionsModuleAnswer;
}
