import { createAction } from '@reduxjs/toolkit';
import type { RankingRecord } from './types';

export const storeRanking = createAction('STORE_RANKING', (trainingId: number, rankingData: RankingRecord) => ({
  payload: { trainingId, rankingData },
}));
