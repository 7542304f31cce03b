import { createAction } from '@reduxjs/toolkit';
import type { TrainingBoardsAnswer } from './answers';

/** Shows a loader in place of the list, where a search leaves the former one. */
export const fetchBoardsToShare = createAction('trainingBoards/fetch', (trainingId: number, searchTerm = '') => ({
  payload: { trainingId, searchTerm },
}));

export const searchBoardsToShare = createAction('trainingBoards/search', (trainingId: number, searchTerm: string) => ({
  payload: { trainingId, searchTerm },
}));

/** Of the list that is shown, whatever has been typed since. */
export const loadMoreBoardsToShare = createAction('trainingBoards/load-more', (trainingId: number) => ({
  payload: { trainingId },
}));

export const shareTrainingOnCommunity = createAction(
  'trainingBoards/share-training-on-community',
  (trainingId: number, boardType: string, id: number, message: string) => ({
    payload: { trainingId, boardType, id, message },
  }),
);

export const storeTrainingBoards = createAction(
  'trainingBoards/store-training-boards',
  (paginatedList: TrainingBoardsAnswer, trainingId: number, searchTerm = '') => ({
    payload: { paginatedList, trainingId, searchTerm },
  }),
);
