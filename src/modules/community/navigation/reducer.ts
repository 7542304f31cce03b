import { createReducer } from '@reduxjs/toolkit';
import {
  closeAllBoards,
  openBoard,
  storeCommunityRoute,
  storeCurrentTalk,
  toggleBoard,
  toggleEntityVisibility,
  toggleSearchBoard,
  toggleSearchEntityVisibility,
  updateSearch,
} from './storeActions';
import type { CommunityNavState } from './types';

export const INITIAL_STATE: CommunityNavState = {
  currentEntityId: null,
  currentTalkId: null,
  currentBoardId: null,
  closedEntities: [],
  openedBoards: [],
  searchTerm: '',
  searchClosedEntities: [],
  searchOpenedBoards: [],
  communityRoute: [],
};

const toggle = (list: number[], id: number): number[] =>
  list.includes(id) ? list.filter((other) => other !== id) : [...list, id];

export const communityNavReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeCurrentTalk, (state, { payload: { talkId, boardId, entityId } }) => {
      state.currentTalkId = talkId;
      state.currentBoardId = boardId;
      state.currentEntityId = entityId;
    })
    .addCase(toggleEntityVisibility, (state, { payload }) => {
      state.closedEntities = toggle(state.closedEntities, payload.entityId);
    })
    .addCase(openBoard, (state, { payload: { boardId, closeOtherBoards } }) => {
      if (state.openedBoards.includes(boardId)) return;
      state.openedBoards = closeOtherBoards ? [boardId] : [...state.openedBoards, boardId];
    })
    .addCase(toggleBoard, (state, { payload: { boardId, closeOtherBoards } }) => {
      const isOnlyOne = closeOtherBoards && !state.openedBoards.includes(boardId);
      state.openedBoards = isOnlyOne ? [boardId] : toggle(state.openedBoards, boardId);
    })
    .addCase(closeAllBoards, (state) => {
      state.openedBoards = [];
    })
    .addCase(updateSearch, (state, { payload }) => {
      state.searchTerm = payload.searchTerm;
      state.searchClosedEntities = [];
      state.searchOpenedBoards = [];
    })
    .addCase(toggleSearchEntityVisibility, (state, { payload }) => {
      state.searchClosedEntities = toggle(state.searchClosedEntities, payload.entityId);
    })
    .addCase(toggleSearchBoard, (state, { payload }) => {
      state.searchOpenedBoards = toggle(state.searchOpenedBoards, payload.boardId);
    })
    .addCase(storeCommunityRoute, (state, { payload }) => {
      state.communityRoute = payload.communityRoute;
    }),
);
