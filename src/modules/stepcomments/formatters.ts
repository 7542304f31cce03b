import type { Profile } from '@/modules/profile/types';
import type { AuthoredAnswer, CommentAnswer, PostedCommentAnswer, SubCommentAnswer } from './answers';
import type { StepCommentRecord, StepComments } from './types';

type Comments = Pick<StepComments, 'list' | 'items'>;

const toComments = (comments: StepCommentRecord[]): Comments => ({
  list: comments.map(({ commentId }) => commentId),
  items: Object.fromEntries(comments.map((comment) => [comment.commentId, comment])),
});

const formatAuthored = (answer: AuthoredAnswer) => ({
  commentId: Number(answer.commentId),
  commentContent: answer.commentContent,
  commentDate: answer.commentDate,
  userDisplayName: answer.userDisplayName ?? '',
  userFirstname: answer.userFirstname ?? '',
  userLastname: answer.userLastname ?? '',
  userPicture: answer.userPicture,
});

export const formatComments = (answer: CommentAnswer[]): Comments =>
  toComments(
    answer.map((comment) => ({ ...formatAuthored(comment), parentCommentId: null, nbComments: comment.nbComments })),
  );

export const formatSubcomments = (answer: SubCommentAnswer[] | null | undefined): Comments =>
  toComments(
    (answer ?? []).map((comment) => ({
      ...formatAuthored(comment),
      parentCommentId: Number(comment.commentIdParent),
    })),
  );

/** What the learner has just written. */
export const formatPostedComment = (
  { id, idparent, content, createdate }: PostedCommentAnswer,
  {
    displayName = '',
    firstname = '',
    lastname = '',
    img,
  }: Pick<Profile, 'displayName' | 'firstname' | 'lastname' | 'img'>,
): StepCommentRecord => ({
  commentId: Number(id),
  parentCommentId: idparent ? Number(idparent) : null,
  commentContent: content,
  commentDate: createdate,
  userDisplayName: displayName,
  userFirstname: firstname,
  userLastname: lastname,
  userPicture: img,
});
