import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CommentForDialog } from '@/modules/stepcomments/types';
import { Metrics } from '@/theme/Metrics';
import { AVATAR_SIZE, TRCommentItem } from './TRCommentItem';

interface TRFirstLevelCommentItemProps {
  comment: CommentForDialog;
  onReply: () => void;
  onSeeReplies: () => void;
}

/** What can change about a comment that is on the screen. */
const isSame = ({ comment: a }: TRFirstLevelCommentItemProps, { comment: b }: TRFirstLevelCommentItemProps): boolean =>
  a.subComments.length === b.subComments.length &&
  a.nbComments === b.nbComments &&
  a.commentContent === b.commentContent &&
  a.subCommentsLoaded === b.subCommentsLoaded &&
  a.subCommentsLoading === b.subCommentsLoading;

/** A comment with the answers to it. */
export const TRFirstLevelCommentItem = memo(function TRFirstLevelCommentItem({
  comment,
  ...actions
}: TRFirstLevelCommentItemProps) {
  return (
    <View style={styles.thread}>
      <TRCommentItem comment={comment} {...actions} />
      {comment.subComments.map((answer) => (
        <View key={answer.commentId} style={styles.answer} testID="step-comment-answer">
          <TRCommentItem comment={answer} isReply />
        </View>
      ))}
    </View>
  );
}, isSame);

const styles = StyleSheet.create({
  thread: { gap: Metrics.GRIDx3 },
  answer: { marginStart: AVATAR_SIZE + Metrics.GRIDx3 },
});
