import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { useCustomizationColors } from '@/modules/customization/selectors';
import type { StepCommentRecord } from '@/modules/stepcomments/types';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { TimeHelper } from '@/utils/TimeHelper';

export const AVATAR_SIZE = Metrics.GRIDx6;

interface TRCommentItemProps {
  comment: StepCommentRecord;
  isReply?: boolean;
  onReply?: () => void;
  onSeeReplies?: () => void;
}

export const TRCommentItem = memo(function TRCommentItem({
  comment,
  isReply = false,
  onReply,
  onSeeReplies,
}: TRCommentItemProps) {
  const maxWidth = Metrics.getMediaMaxWidthForComment(useScreenOrientation(), true, isReply, AVATAR_SIZE);
  const { userPicture, userFirstname, userLastname, userDisplayName, commentDate, commentContent } = comment;
  return (
    <View style={styles.row} testID={`step-comment-${comment.commentId}`}>
      <TRAvatar
        width={AVATAR_SIZE}
        imageUrl={userPicture ?? undefined}
        firstName={userFirstname}
        lastName={userLastname}
      />
      <View style={styles.column}>
        <View style={styles.card}>
          <TRStyledText type="bold">{userDisplayName}</TRStyledText>
          <TRStyledText type="s" color={defaultColors.grey.medium}>
            {TimeHelper.formatDate(commentDate, t('date_format'))}
          </TRStyledText>
          <TRHtmlRenderer html={commentContent} mediaMaxWidth={maxWidth} hidesFrames />
        </View>
        {!isReply && <CommentFooter comment={comment} onReply={onReply} onSeeReplies={onSeeReplies} />}
      </View>
    </View>
  );
});

/** Whoever wants to answer sees the other answers first. */
function CommentFooter({ comment, onReply, onSeeReplies }: Omit<TRCommentItemProps, 'isReply'>) {
  const { primary } = useCustomizationColors();
  const { nbComments = 0, subCommentsLoaded, subCommentsLoading } = comment;
  const hasUnseen = nbComments > 0 && !subCommentsLoaded;
  if (hasUnseen && subCommentsLoading) {
    return (
      <View style={styles.footer}>
        <TRLoader />
      </View>
    );
  }
  const text = hasUnseen ? t(nbComments > 1 ? 'see_replies' : 'see_reply', { nbComments }) : t('reply_message');
  return (
    <TRTouchableOpacity
      role="button"
      onPress={hasUnseen ? onSeeReplies : onReply}
      style={styles.footer}
      testID={hasUnseen ? 'see-reply-comment-item' : 'reply-comment-item'}
    >
      <TRStyledText type="bold" color={primary}>
        {toCapitals(text)}
      </TRStyledText>
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Metrics.GRIDx3 },
  column: { flex: 1, gap: Metrics.GRIDx1 },
  card: {
    padding: Metrics.GRIDx2,
    borderRadius: Metrics.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.background,
  },
  footer: { alignSelf: 'flex-end' },
});
