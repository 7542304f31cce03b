import type { RankingAnswer } from '@/modules/trainings/answers';
import type { RankingRecord } from './types';

export const formatRanking = (answer: RankingAnswer | null | undefined): RankingRecord => ({
  rankingType: answer?.rankingType ?? '',
  ranking: answer?.ranking ?? [],
  lastFetchDate: Date.now(),
});
