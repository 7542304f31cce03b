import type { RankingAnswer } from '@/modules/trainings/answers';
import type { RankingRecord } from './types';

export const formatRanking = ({ rankingType, ranking }: RankingAnswer): RankingRecord => ({
  rankingType,
  ranking,
  lastFetchDate: Date.now(),
});
