import type { ObjectiveAnswer } from './answers';

/** A goal of the learner. */
export interface ObjectiveRecord {
  objectiveId: ObjectiveAnswer['objectiveId'];
  title: string;
  imgUrl?: string | null;
  startDate?: string | null;
  endDate?: string | null;
  /** In percent. */
  progress: number;
  rule?: string | null;
  /** Whether the details of its rule are shown. */
  detailsState: 'loading' | 'opened' | 'closed';
  /** 0 where it gives none. */
  points: number;
  objectiveUserId?: ObjectiveAnswer['objectiveUserId'];
}
