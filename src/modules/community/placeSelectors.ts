import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/store/current';
import { isDirectMessage } from './directTalks';
import type { ReceivedId, TalkPlace } from './types';

// Entities, boards and talks.

export const entitiesSelector = ({ community }: RootState) => community.entities;

export const boardsSelector = ({ community }: RootState) => community.boards;

export const talksSelector = ({ community }: RootState) => community.talks;

export const boardSelector = (state: RootState, boardId: number) => boardsSelector(state).items[boardId];

export const talkSelector = (state: RootState, talkId: number) => talksSelector(state).items[talkId];

export const hasEntitiesBoardsStoredSelector = (state: RootState): boolean =>
  entitiesSelector(state).list.length > 0 && Object.keys(boardsSelector(state).items).length > 0;

/** All boards that can be reached, in the order of the side bar. */
const boardPlacesSelector = createSelector(entitiesSelector, boardsSelector, (entities, boards) =>
  entities.list.flatMap((entityId) =>
    (entities.items[entityId]?.boards ?? []).flatMap((boardId) => {
      const board = boards.items[boardId];
      return board ? [{ entityId, boardId, talks: board.talks }] : [];
    }),
  ),
);

/** The first talk of the first board that begins with a known one. */
export const defaultTalkSelector = createSelector(boardPlacesSelector, talksSelector, (boards, talks) => {
  for (const {
    entityId,
    boardId,
    talks: [talkId],
  } of boards) {
    if (talkId !== undefined && talks.items[talkId]) return { entityId, talkId, boardId };
  }
  return undefined;
});

const isId = (id: unknown): id is ReceivedId => id !== null && id !== undefined && id !== '';

/** The ids as numbers, if the side bar has such a talk there. */
export function validTalkSelector(
  state: RootState,
  talkId?: ReceivedId | null,
  boardId?: ReceivedId | null,
  entityId?: ReceivedId | null,
): TalkPlace | undefined {
  if (!isId(talkId) || !isId(boardId) || !isId(entityId)) return undefined;
  const place: TalkPlace = { talkId: Number(talkId), boardId: Number(boardId), entityId: Number(entityId) };
  const isListed =
    entitiesSelector(state).items[place.entityId]?.boards.includes(place.boardId) &&
    boardSelector(state, place.boardId)?.talks.includes(place.talkId);
  return isListed && talkSelector(state, place.talkId) ? place : undefined;
}

/** Where the menu has the talk, if it knows it. */
export function talkPlaceSelector(state: RootState, talkId: number): TalkPlace | undefined {
  const boardId = talkSelector(state, talkId)?.boardId;
  const board = boardId === undefined ? undefined : boardSelector(state, boardId);
  return board && boardId !== undefined ? { talkId, boardId, entityId: board.entityId } : undefined;
}

/** Whether the menu leads there. Of the direct talks it has the newest alone. */
export const isInMenuSelector = (state: RootState, talkId: number): boolean =>
  boardPlacesSelector(state).some(({ talks }) => talks.includes(talkId));

/** The direct talk with one person alone. */
export const memberTalkSelector = (state: RootState, userId: ReceivedId): TalkPlace | undefined => {
  for (const { entityId, boardId, talks } of boardPlacesSelector(state)) {
    if (!isDirectMessage(entityId)) continue;
    const talkId = talks.find((id) => {
      const others = talkSelector(state, id)?.memberIdsImplodedExcludingMe;
      return others && Number(others) === Number(userId);
    });
    if (talkId !== undefined) return { entityId, talkId, boardId };
  }
  return undefined;
};

/** Nobody looks for the members of a direct talk, and everybody is in the general board. */
export const displayMembersListSelector = (
  state: RootState,
  { entityId, boardId }: Pick<TalkPlace, 'entityId' | 'boardId'>,
): boolean => !isDirectMessage(entityId) && boardSelector(state, boardId)?.isGeneral === false;

// What is muted: a talk also by its board, and both by their entity.

export const entityIsMutedGenerator = (entityId: number) =>
  createSelector(entitiesSelector, ({ items }) => items[entityId]?.isMuted ?? null);

export const boardIsMutedGenerator = (boardId: number) =>
  createSelector(entitiesSelector, boardsSelector, (entities, boards) => {
    const board = boards.items[boardId];
    const entity = entities.items[board?.entityId ?? ''];
    return Boolean(board && entity && (board.isMuted || entity.isMuted));
  });

export const talkIsMutedGenerator = (talkId: number) =>
  createSelector(entitiesSelector, boardsSelector, talksSelector, (entities, boards, talks) => {
    const talk = talks.items[talkId];
    const board = boards.items[talk?.boardId ?? ''];
    return Boolean(talk?.isMuted || board?.isMuted || entities.items[board?.entityId ?? '']?.isMuted);
  });

// Unread messages.

export const unreadMessagesCountGenerator = (talkId: number) => (state: RootState) =>
  talksSelector(state).unreadMessagesCount[talkId] ?? 0;

/** What has come while the talk was open. */
export const unreadMessagesCurrentTalkGenerator = (talkId: number) => (state: RootState) =>
  talkSelector(state, talkId)?.currentUnreadMessages ?? 0;

export const unreadMarkSelector = (state: RootState, talkId: number) => talkSelector(state, talkId)?.unreadMark;
