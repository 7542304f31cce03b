import { createSelector } from '@reduxjs/toolkit';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import type { RootState } from '@/store/current';
import { TextFormatter } from '@/utils/TextFormatter';
import { isDirectMessage } from '../directTalks';
import { getCommunityBoardName, getCommunityEntityName, getCommunityTalkName } from '../names';
import { boardSelector, boardsSelector, entitiesSelector, talkSelector, talksSelector } from '../placeSelectors';
import type { CommunityBoard, CommunityState, StoredTalk } from '../types';
import type { BoardItem, CommunityNavState, EntityItem, TalkItem } from './types';

const navSelector = ({ communitynav }: RootState) => communitynav;

export const currentTalkIdSelector = (state: RootState) => navSelector(state).currentTalkId;

export const currentBoardIdSelector = (state: RootState) => navSelector(state).currentBoardId;

export const currentEntityIdSelector = (state: RootState) => navSelector(state).currentEntityId;

export const currentCommunityRouteSelector = (state: RootState) => navSelector(state).communityRoute;

export const isSearchModeSelector = (state: RootState): boolean => navSelector(state).searchTerm.length > 2;

/** What decides about the menu, beside the records. */
type View = Pick<
  CommunityNavState,
  'currentTalkId' | 'currentBoardId' | 'closedEntities' | 'openedBoards' | 'searchTerm'
> & { isSearch: boolean };

/** Visited talks and the like leave the menu as it is. */
const viewSelector = createSelector(
  isSearchModeSelector,
  currentTalkIdSelector,
  currentBoardIdSelector,
  (state: RootState) => navSelector(state).searchTerm,
  (state: RootState) => navSelector(state)[isSearchModeSelector(state) ? 'searchClosedEntities' : 'closedEntities'],
  (state: RootState) => navSelector(state)[isSearchModeSelector(state) ? 'searchOpenedBoards' : 'openedBoards'],
  (isSearch, currentTalkId, currentBoardId, searchTerm, closedEntities, openedBoards): View => ({
    isSearch,
    currentTalkId,
    currentBoardId,
    searchTerm: isSearch ? TextFormatter.normalizeString(searchTerm) : '',
    closedEntities,
    openedBoards,
  }),
);

const toTalkItem = (talkId: number, talk: StoredTalk, nbUnread: number, view: View): TalkItem => ({
  talkId,
  talkTitle: getCommunityTalkName(talk.talkTitle ?? '', Boolean(talk.isBoard), talk.partnerName),
  isFocused: talkId === view.currentTalkId,
  nbUnread: nbUnread || undefined,
  isBoard: Boolean(talk.isBoard),
  isPrivateTalk: Boolean(talk.isPrivateTalk),
  isMuted: Boolean(talk.isMuted),
  picture: talk.picture,
  firstName: talk.firstName,
  lastName: talk.lastName,
  userId: talk.userId,
});

const getBoardTitle = ({ boardTitle, isInternal, isGeneral }: CommunityBoard, suffix?: string): string =>
  getCommunityBoardName(boardTitle, isInternal || isGeneral, suffix);

/** Nothing for a board that the menu leaves out: one without talks, or one that nobody has searched for. */
function toBoardItem(
  boardId: number,
  board: CommunityBoard,
  { items, unreadMessagesCount }: CommunityState['talks'],
  view: View,
): BoardItem | undefined {
  const isDirect = isDirectMessage(board.entityId);
  const isFound = (title = '') => view.isSearch && TextFormatter.normalizeString(title).includes(view.searchTerm);
  const isExpanded = view.openedBoards.includes(boardId) || (isDirect && !view.isSearch);

  const stored = board.talks.flatMap((talkId) => {
    const talk = items[talkId];
    return talk ? [{ talkId, talk, nbUnread: unreadMessagesCount[talkId] ?? 0 }] : [];
  });
  const talks = stored
    .filter(({ talk }) => isExpanded || isFound(talk.talkTitle))
    .map(({ talkId, talk, nbUnread }) => toTalkItem(talkId, talk, nbUnread, view));
  const isShown = view.isSearch ? talks.length > 0 || (!isDirect && isFound(board.boardTitle)) : stored.length > 0;
  if (!isShown) return undefined;

  const unread = stored.reduce((sum, { nbUnread }) => sum + nbUnread, 0);
  return {
    boardId,
    boardTitle: getBoardTitle(board),
    isFocused: boardId === view.currentBoardId,
    talks,
    nbUnread: (talks.length === 0 && unread) || undefined,
    picture: board.picture,
    isGeneral: board.isGeneral,
    isMuted: board.isMuted,
  };
}

/** Entities with their boards, and these with their talks, as far as they lie open or were searched for. */
export const menuSelector = createSelector(
  entitiesSelector,
  boardsSelector,
  talksSelector,
  viewSelector,
  currentLocaleSelector,
  (entities, boards, talks, view): EntityItem[] =>
    entities.list.flatMap((entityId) => {
      const entity = entities.items[entityId];
      if (!entity) return [];
      const items = entity.boards.flatMap((boardId) => {
        const board = boards.items[boardId];
        return (board && toBoardItem(boardId, board, talks, view)) ?? [];
      });
      if (items.length === 0 && (view.isSearch || !isDirectMessage(entityId))) return [];
      const isOpen = !view.closedEntities.includes(entityId);
      const { entityTitle, isMuted } = entity;
      return {
        entityId,
        entityTitle: getCommunityEntityName(entityTitle),
        isOpen,
        boards: isOpen ? items : [],
        isMuted,
      };
    }),
);

/** For the header of a talk. The title of an unknown one is empty. */
export function talkNavSelector(state: RootState, boardId: number, talkId: number) {
  const talk = talkSelector(state, talkId);
  const board = boardSelector(state, boardId);
  if (!talk || !board) return { talkTitle: '', isDefaultTalkOfBoard: false };
  if (talk.isBoard) return { talkTitle: getBoardTitle(board, talk.partnerName), isDefaultTalkOfBoard: true };
  return {
    talkTitle: getCommunityTalkName(talk.talkTitle ?? '', false, talk.partnerName),
    isDefaultTalkOfBoard: false,
  };
}
