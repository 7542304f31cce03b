import type { GroupRank } from '@/modules/trainings/answers';

/** The learners' groups in the order of their results in one course. */
export interface RankingRecord {
  rankingType: string;
  ranking: GroupRank[];
  /** In milliseconds. */
  lastFetchDate: number;
}

/** By course id. */
export type RankingsState = Record<string, RankingRecord | undefined>;
