import type { RootState } from '@/store/current';
import type { TrainingBoardItem } from './types';

const NONE: TrainingBoardItem[] = [];

export const trainingBoardsSelector = (state: RootState) => state.training_boards;

export const trainingBoardsGenerator = (trainingId: number) => (state: RootState) =>
  trainingBoardsSelector(state)[trainingId]?.data ?? NONE;

/** The page after the one that was stored last. */
export const trainingBoardsNextPageSelector = (state: RootState, trainingId: number): number =>
  (trainingBoardsSelector(state)[trainingId]?.page || 1) + 1;

/** What the stored list was searched for. */
export const trainingBoardsSearchTermSelector = (state: RootState, trainingId: number): string =>
  trainingBoardsSelector(state)[trainingId]?.searchTerm ?? '';
