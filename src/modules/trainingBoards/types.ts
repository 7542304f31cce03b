import type { TrainingBoardAnswer, TrainingBoardsAnswer } from './answers';

/** Where a course can be shared: a board, a talk, or with somebody. Only type and id together tell which. */
export type TrainingBoardItem = TrainingBoardAnswer;

export interface TrainingBoards extends TrainingBoardsAnswer {
  /** What the list was searched for. */
  searchTerm: string;
}

/** By the id of the course. */
export type TrainingBoardsState = Record<string, TrainingBoards | undefined>;
