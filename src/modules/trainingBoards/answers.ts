// Where a course can be shared, as the platform tells it. The local platform answers by the same types, so this file
// imports nothing that runs.

export interface TrainingBoardAnswer {
  /** Of the board, the talk or the user: unique among those of its type. */
  id: number;
  name: string;
  /** "board", "public", "private" or "user". */
  type: string;
  imageUrl?: string | null;
}

export interface TrainingBoardsAnswer {
  data?: TrainingBoardAnswer[] | null;
  page: number;
  nbPages: number;
  nbResults: number;
  limitExceeded: boolean;
}
