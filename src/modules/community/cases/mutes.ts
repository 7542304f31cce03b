import type { Draft } from '@reduxjs/toolkit';
import { toggleBoardMuteState, toggleEntityMuteState, toggleTalkMuteState } from '../storeActions';
import type { CommunityState } from '../types';
import type { Builder } from './records';

const setTalk = ({ talks }: Draft<CommunityState>, talkId: number, isMuted: boolean): void => {
  const talk = talks.items[talkId];
  if (talk) talk.isMuted = isMuted;
};

/** With all that is in it. */
function setBoard(state: Draft<CommunityState>, boardId: number, isMuted: boolean): void {
  const board = state.boards.items[boardId];
  if (!board) return;
  board.isMuted = isMuted;
  for (const talkId of board.talks) setTalk(state, talkId, isMuted);
}

/** Nothing in a muted place can be heard: what is heard again frees what is around it. */
function freeEntityOf({ boards, entities }: Draft<CommunityState>, boardId: number | undefined): void {
  const entity = entities.items[boards.items[boardId ?? '']?.entityId ?? ''];
  if (entity) entity.isMuted = false;
}

export const answerMutes = (builder: Builder) =>
  builder
    .addCase(toggleEntityMuteState, (state, { payload: { entityId, isMuted } }) => {
      const entity = state.entities.items[entityId];
      if (!entity) return;
      entity.isMuted = isMuted;
      for (const boardId of entity.boards) setBoard(state, boardId, isMuted);
    })
    .addCase(toggleBoardMuteState, (state, { payload: { boardId, isMuted } }) => {
      setBoard(state, boardId, isMuted);
      if (!isMuted) freeEntityOf(state, boardId);
    })
    .addCase(toggleTalkMuteState, (state, { payload: { talkId, isMuted } }) => {
      setTalk(state, talkId, isMuted);
      if (isMuted) return;
      const boardId = state.talks.items[talkId]?.boardId;
      const board = state.boards.items[boardId ?? ''];
      if (board) board.isMuted = false;
      freeEntityOf(state, boardId);
    });
