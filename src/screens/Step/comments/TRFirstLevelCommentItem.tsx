import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CommentForDialog } from '@/modules/stepcomments/types';
import { Metrics } from '@/theme/Metrics';
import { deepEqual } from '@/utils/deepEqual';
import { AVATAR_SIZE, TRCommentItem } from './TRCommentItem';

interface TRFirstLevelCommentItemProps {
  comment: CommentForDialog;
  onReply: () => void;
  onSeeReplies: () => void;
}

/** The actions are new at each drawing, and do the same. */
const isSame = ({ comment: a }: TRFirstLevelCommentItemProps, { comment: b }: TRFirstLevelCommentItemProps): boolean =>
  deepEqual(a, b);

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
