import type { ModeratorAnswer } from '../answers';

// The local platform answers by these types, so this file imports types alone.

type Text = string | null;

/** A session that the learner is registered for, and that is not over. */
export interface UpcomingSessionAnswer {
  sessionId: number | string;
  moduleTitle: string;
  trainingTitle: string;
  /** "pending", "validated", or nothing. */
  sessionState?: Text;
  sessionLocation?: Text;
  sessionRoom?: Text;
  /** By the clock of the place. */
  sessionStartDate?: Text;
  sessionEndDate?: Text;
  sessionStartDateUtc?: Text;
  sessionEndDateUtc?: Text;
  sessionDescription?: Text;
  sessionLanguage?: Text;
  sessionSeats?: number | null;
  /** In minutes. */
  sessionDuration?: number | null;
  nbSessionsubscription?: number | null;
  /** "upcoming", "ongoing" or "finished". */
  timeState?: Text;
  moderators?: ModeratorAnswer[] | null;
  trainers?: ModeratorAnswer[] | null;
  /** Such as "customurl". */
  sessionMeetingType?: Text;
  sessionMeetingUrl?: Text;
  trainingImgMobile?: Text;
  trainingImgTablet?: Text;
  canUnregister?: boolean | null;
}
