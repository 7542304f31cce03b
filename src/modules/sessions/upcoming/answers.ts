import type { CommonSessionAnswer, ModeratorAnswer } from '../answers';

// The local platform answers by these types, so this file imports types alone.

type Text = string | null;

/** A session that the learner is registered for, and that is not over. */
export interface UpcomingSessionAnswer extends CommonSessionAnswer {
  moduleTitle: string;
  trainingTitle: string;
  /** By the clock of the place. */
  sessionStartDate?: Text;
  /** They lead the session if it names nobody. */
  trainers?: ModeratorAnswer[] | null;
  trainingImgMobile?: Text;
  trainingImgTablet?: Text;
}
