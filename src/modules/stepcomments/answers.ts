type Id = number | string;

export interface AuthoredAnswer {
  commentId: Id;
  commentContent: string;
  commentDate: string;
  userDisplayName?: string;
  userFirstname?: string;
  userLastname?: string;
  userPicture?: string | null;
}

export interface CommentAnswer extends AuthoredAnswer {
  nbComments?: number;
}

export interface SubCommentAnswer extends AuthoredAnswer {
  commentIdParent: Id;
}

export interface PostedCommentAnswer {
  id: Id;
  idparent?: Id | null;
  content: string;
  createdate: string;
}
