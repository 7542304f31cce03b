/** A comment on a step, or an answer to one. Answers have no answers. */
export interface StepCommentRecord {
  commentId: number;
  /** Null for a comment on the step itself. */
  parentCommentId: number | null;
  /** HTML. */
  commentContent: string;
  commentDate: string;
  /** Names that are not known are empty. */
  userDisplayName: string;
  userFirstname: string;
  userLastname: string;
  userPicture?: string | null;
  /** How many answers the platform knows of. */
  nbComments?: number;
  /** Ids of the loaded answers, in their order. */
  subCommentsList?: number[];
  subCommentsLoading?: boolean;
  subCommentsLoaded?: boolean;
}

export interface StepComments {
  /** Ids of the comments on the step itself, in their order. */
  list: number[];
  /** Comments and answers by id. */
  items: Record<string, StepCommentRecord | undefined>;
  /** When they were last fetched, in milliseconds. Absent as long as there is only what was written here. */
  lastFetchDate?: number;
}

/** By step id. */
export type StepCommentsState = Record<string, StepComments | undefined>;

export interface CommentForDialog extends StepCommentRecord {
  subComments: StepCommentRecord[];
}
