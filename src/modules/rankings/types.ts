import type { RankingAnswer } from '@/modules/trainings/answers';

/** The learners' groups in the order of their results in one course. */
export interface RankingRecord extends RankingAnswer {
  /** In milliseconds. */
  lastFetchDate: number;
}

/** By course id. */
export type RankingsState = Record<string, RankingRecord | undefined>;
