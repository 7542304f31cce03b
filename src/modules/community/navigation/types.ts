import type { TalkPlace } from '../types';

/** Where the user is in the community, and how the menu lies open. */
export interface CommunityNavState {
  currentEntityId: number | null;
  currentTalkId: number | null;
  currentBoardId: number | null;
  /** All others are open. */
  closedEntities: number[];
  /** All others are closed. */
  openedBoards: number[];
  searchTerm: string;
  /** The same while somebody searches. */
  searchClosedEntities: number[];
  searchOpenedBoards: number[];
  /** The talks that were visited, the current one last. */
  communityRoute: TalkPlace[];
}

export interface TalkItem {
  talkId: number;
  talkTitle: string;
  isFocused: boolean;
  /** Absent when everything was read. */
  nbUnread?: number;
  isBoard: boolean;
  isPrivateTalk: boolean;
  isMuted: boolean;
  /** These belong to direct talks. */
  picture?: string;
  firstName?: string;
  lastName?: string;
  userId?: number | string;
}

export interface BoardItem {
  boardId: number;
  boardTitle: string;
  isFocused: boolean;
  talks: TalkItem[];
  /** Of all its talks, as long as it shows none. */
  nbUnread?: number;
  picture: string;
  isGeneral: boolean;
  isMuted: boolean;
}

export interface EntityItem {
  entityId: number;
  entityTitle: string;
  isOpen: boolean;
  boards: BoardItem[];
  isMuted?: unknown;
}
