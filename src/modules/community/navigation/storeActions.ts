import { createAction } from '@reduxjs/toolkit';
import type { CommunityNavState } from './types';

// What the slice answers.

export const storeCurrentTalk = createAction(
  'STORE_CURRENT_TALK',
  (talkId: number, boardId: number, entityId: number) => ({ payload: { talkId, boardId, entityId } }),
);

export const toggleEntityVisibility = createAction('TOGGLE_ENTITY_VISIBILITY', (entityId: number) => ({
  payload: { entityId },
}));

export const openBoard = createAction('OPEN_BOARD', (boardId: number, closeOtherBoards = false) => ({
  payload: { boardId, closeOtherBoards },
}));

export const toggleBoard = createAction('TOGGLE_BOARD', (boardId: number, closeOtherBoards = true) => ({
  payload: { boardId, closeOtherBoards },
}));

export const closeAllBoards = createAction('CLOSE_ALL_BOARDS', () => ({ payload: {} }));

export const updateSearch = createAction('UPDATE_SEARCH', (searchTerm: string) => ({ payload: { searchTerm } }));

export const toggleSearchEntityVisibility = createAction('TOGGLE_SEARCH_ENTITY_VISIBILITY', (entityId: number) => ({
  payload: { entityId },
}));

export const toggleSearchBoard = createAction('TOGGLE_SEARCH_BOARD', (boardId: number) => ({ payload: { boardId } }));

export const storeCommunityRoute = createAction(
  'STORE_COMMUNITY_ROUTE',
  (communityRoute: CommunityNavState['communityRoute']) => ({ payload: { communityRoute } }),
);
