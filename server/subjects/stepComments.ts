import type { CommentAnswer, PostedCommentAnswer, SubCommentAnswer } from '@/modules/stepcomments/answers';
import type { MiddlewareSubject } from '../apis';
import { clockIn, dateFor } from '../dates';
import { frontUrlOf } from '../frontUrl';
import { refusal } from '../platform';
import type { Company, StepComment, User } from '../scenarios/types';
import { findStep } from '../stepRecords';

function toAuthor({ users }: Company, userId: number, frontUrl: string) {
  const { firstname = '', lastname = '', picture = null } = users.find(({ id }) => id === userId)?.profile ?? {};
  return {
    userDisplayName: `${firstname} ${lastname}`,
    userFirstname: firstname,
    userLastname: lastname,
    userPicture: picture && frontUrl + picture,
  };
}

const toCommon = ({ id, content, date }: StepComment, reader: User) => ({
  commentId: id,
  commentContent: content,
  commentDate: dateFor(reader, date),
});

/** What learners say about a step. */
export const stepComments: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Params: { step: string } }>(
    '/stepcomments/getStepComments/:step',
    async (request): Promise<CommentAnswer[]> => {
      const caller = callerOf(request);
      const stepId = Number(request.params.step);
      if (!findStep(caller, stepId)) throw refusal(404, 'The step is not open to the user');

      const { comments } = caller.company;
      return comments
        .filter((comment) => comment.stepId === stepId && !comment.parentId)
        .map((comment) => ({
          ...toCommon(comment, caller.user),
          ...toAuthor(caller.company, comment.userId, frontUrlOf(caller.company, request)),
          nbComments: comments.filter(({ parentId }) => parentId === comment.id).length,
        }));
    },
  );

  scope.get<{ Params: { comment: string } }>(
    '/stepcomments/getStepSubComments/:comment',
    async (request): Promise<SubCommentAnswer[]> => {
      const caller = callerOf(request);
      const { comments } = caller.company;
      const parent = comments.find(({ id }) => id === Number(request.params.comment));
      if (!parent || !findStep(caller, parent.stepId)) throw refusal(404, 'No such comment');

      return comments
        .filter(({ parentId }) => parentId === parent.id)
        .map((comment) => ({
          ...toCommon(comment, caller.user),
          ...toAuthor(caller.company, comment.userId, frontUrlOf(caller.company, request)),
          commentIdParent: parent.id,
        }));
    },
  );

  scope.post<{ Body: { idstep: string; idparent?: string; content: string } }>(
    '/stepcomments',
    { schema: { body: { type: 'object', required: ['idstep', 'content'] } } },
    async (request): Promise<PostedCommentAnswer> => {
      const caller = callerOf(request);
      const { comments } = caller.company;
      const { idstep, idparent, content } = request.body;
      if (!content || !findStep(caller, Number(idstep))) throw refusal(404, 'The step is not open to the user');

      const comment: StepComment = {
        id: Math.max(500, ...comments.map(({ id }) => id)) + 1,
        stepId: Number(idstep),
        ...(idparent && { parentId: Number(idparent) }),
        content,
        date: clockIn('UTC'),
        userId: caller.user.id,
      };
      comments.push(comment);
      return {
        id: comment.id,
        idparent: comment.parentId ?? null,
        content,
        createdate: dateFor(caller.user, comment.date),
      };
    },
  );
};
