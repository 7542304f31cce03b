import { createSelector } from '@reduxjs/toolkit';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import type { RootState } from '@/store/current';
import type { CommentForDialog, StepCommentRecord, StepComments } from './types';

interface CommentsView {
  stepId?: number;
}

export const stepCommentsSelector = (state: RootState, stepId: number) => state.stepcomments[stepId];

export const stepCommentsByPropsSelector = (state: RootState, { stepId }: CommentsView) =>
  stepId === undefined ? undefined : stepCommentsSelector(state, stepId);

export const stepCommentSubSelector = (record: StepComments, commentId: number): StepCommentRecord | undefined =>
  record.items[commentId];

const NO_COMMENTS: CommentForDialog[] = [];

/** The comments with their loaded answers. */
export const stepCommentsForDialogGenerator = () =>
  createSelector(stepCommentsByPropsSelector, (record): CommentForDialog[] => {
    if (!record) return NO_COMMENTS;
    const find = (ids: number[] = []) => ids.flatMap((id) => stepCommentSubSelector(record, id) ?? []);
    return find(record.list).map((comment) => ({ ...comment, subComments: find(comment.subCommentsList) }));
  });

export const commentsLastFetchDateSelector = (state: RootState, stepId: number): number | null =>
  stepCommentsSelector(state, stepId)?.lastFetchDate ?? null;

/** The highest id that is held. Nothing where the comments were never fetched. */
export function newestCommentSelector(state: RootState, stepId: number): number | undefined {
  const comments = stepCommentsSelector(state, stepId);
  return comments?.lastFetchDate ? Math.max(0, ...Object.keys(comments.items).map(Number)) : undefined;
}

const commentSettingSelector = settingGenerator('mytrainings', 'comment_module');

/** Whether the company lets its learners talk about steps. */
export const canCommentSelector = (state: RootState): boolean => Boolean(commentSettingSelector(state));
