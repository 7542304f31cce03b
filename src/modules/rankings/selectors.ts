import type { RootState } from '@/store/current';
import type { RankingRecord } from './types';

interface RankingView {
  trainingId?: number;
}

export const rankingByPropsSelector = (state: RootState, { trainingId }: RankingView): RankingRecord | undefined =>
  trainingId === undefined ? undefined : state.rankings[trainingId];

export const rankingTypeGenerator = () => (state: RootState, view: RankingView) =>
  rankingByPropsSelector(state, view)?.rankingType;

export const currentRankingGenerator = () => (state: RootState, view: RankingView) =>
  rankingByPropsSelector(state, view)?.ranking;
