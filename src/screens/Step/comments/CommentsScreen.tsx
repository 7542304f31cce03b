import { useEffect, useRef, useState } from 'react';
import { RefreshControl, type ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { userSelector } from '@/modules/profile/selectors';
import { fetchStepComments, fetchSubComments, refreshStepComments } from '@/modules/stepcomments/actions';
import { FLAGS } from '@/modules/stepcomments/constants';
import { stepCommentsForDialogGenerator } from '@/modules/stepcomments/selectors';
import type { CommentForDialog } from '@/modules/stepcomments/types';
import { focus } from '@/platform/focus';
import { EVENTS, EventBus } from '@/services/EventBus';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { AVATAR_SIZE } from './TRCommentItem';
import { TRFirstLevelCommentItem } from './TRFirstLevelCommentItem';

/** Without a comment the text is about the step itself. */
type ShowWriter = (commentId?: number, parentUsername?: string) => void;

interface CommentsScreenProps {
  stepId: number;
  onShowCommentInputCallback: ShowWriter;
}

interface CommentsScreenContainerProps extends CommentsScreenProps {
  /** The writer covers the place where one begins. */
  isWriting: boolean;
}

// Absent until the first comments are fetched.
const isLoadingSelector = createFlagSelector<boolean>(FLAGS.LOADING, true);

/** Milliseconds until a new comment is drawn. */
const DRAWING_TIME = 500;

/** Shows what was just written, wherever the list was scrolled. */
function useScrollToNew() {
  const list = useRef<ScrollView>(null);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const subscription = EventBus.subscribe(EVENTS.ON_COMMENT_SENT, () => {
      timer = setTimeout(() => list.current?.scrollToEnd({ animated: true }), DRAWING_TIME);
    });
    return () => {
      clearTimeout(timer);
      EventBus.remove(subscription);
    };
  }, []);
  return list;
}

/** The comments of a step, and the way to write one. */
export function CommentsScreenContainer({
  stepId,
  isWriting,
  onShowCommentInputCallback,
}: CommentsScreenContainerProps) {
  const dispatch = useDispatch();
  const isLoading = useSelector(isLoadingSelector);
  const isRefreshing = useLocalFlag(FLAGS.REFRESHING);
  const list = useScrollToNew();

  useEffect(() => void dispatch(fetchStepComments(stepId)), [dispatch, stepId]);

  if (isLoading) return <TRLoader />;
  return (
    <>
      <TRScrollView
        ref={list}
        contentContainerStyle={styles.list}
        refreshControl={
          <RefreshControl
            refreshing={isRefreshing}
            onRefresh={() => void dispatch(refreshStepComments(stepId))}
            testID="step-comments-refresh"
          />
        }
        testID="step-comments-scroll-list"
      >
        <CommentsScreen stepId={stepId} onShowCommentInputCallback={onShowCommentInputCallback} />
      </TRScrollView>
      <TRCommentPlaceholder isCovered={isWriting} onPress={() => onShowCommentInputCallback()} />
    </>
  );
}

function CommentsScreen({ stepId, onShowCommentInputCallback }: CommentsScreenProps) {
  const [commentsSelector] = useState(stepCommentsForDialogGenerator);
  const comments = useSelector((state: RootState) => commentsSelector(state, { stepId }));
  const isError = useLocalFlag(FLAGS.ERROR);
  const dispatch = useDispatch();
  useNetworkReturn(() => {
    if (isError) dispatch(fetchStepComments(stepId));
  });

  if (isError) return <TREmptyContent iconName="fa-solid fa-face-frown" text={t('something_went_wrong')} />;
  if (comments.length === 0) {
    return <TREmptyContent iconName="fa-solid fa-message-lines" text={t('oquestion_survey_empty')} />;
  }
  return comments.map((comment) => (
    <TRStepComment key={comment.commentId} stepId={stepId} comment={comment} onReply={onShowCommentInputCallback} />
  ));
}

interface TRStepCommentProps {
  stepId: number;
  comment: CommentForDialog;
  onReply: ShowWriter;
}

function TRStepComment({ stepId, comment, onReply }: TRStepCommentProps) {
  const dispatch = useDispatch();
  const { commentId, userDisplayName } = comment;
  return (
    <TRFirstLevelCommentItem
      comment={comment}
      onReply={() => onReply(commentId, userDisplayName)}
      onSeeReplies={() => void dispatch(fetchSubComments(stepId, commentId))}
    />
  );
}

/** Looks like a field, and opens the writer. */
function TRCommentPlaceholder({ isCovered, onPress }: { isCovered: boolean; onPress: () => void }) {
  const { img, firstname, lastname } = useSelector(userSelector);
  return (
    <View style={styles.placeholder} {...(isCovered && focus.coveredProps)} testID="comment-placeholder-container">
      <TRAvatar width={AVATAR_SIZE} imageUrl={img ?? undefined} firstName={firstname} lastName={lastname} />
      <TRTouchableOpacity role="button" onPress={onPress} style={styles.placeholderText} testID="write-comment-button">
        <TRStyledText color={defaultColors.grey.medium}>{t('write_a_comment')}</TRStyledText>
      </TRTouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, justifyContent: 'flex-start', gap: Metrics.GRIDx3, padding: Spacing.PADDING },
  placeholder: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.GRIDx3,
    padding: Spacing.PADDING,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: defaultColors.grey.light,
  },
  placeholderText: { flex: 1 },
});
