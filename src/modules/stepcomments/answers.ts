type Id = number | string;
type Text = string | null;

export interface AuthoredAnswer {
  commentId: Id;
  commentContent: string;
  commentDate: string;
  userDisplayName?: Text;
  userFirstname?: Text;
  userLastname?: Text;
  userPicture?: Text;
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
