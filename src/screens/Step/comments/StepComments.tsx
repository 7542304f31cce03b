import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { BAR_HEIGHT } from '@/components/courses/TRStepNavigation/TRStepNavigation';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { flagSelector } from '@/modules/flags/selectors';
import { postStepComments } from '@/modules/stepcomments/actions';
import { getCommentDraft } from '@/modules/stepcomments/constants';
import { getStepFlag } from '@/modules/steps/constants';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import type { RootState } from '@/store/current';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { CommentsScreenContainer } from './CommentsScreen';
import { type CommentWriterHandle, TRCommentWriter } from './TRCommentWriter';

interface StepCommentsProps {
  stepId: number;
  isShown: boolean;
  onClose: () => void;
}

const HEADER_HEIGHT = device.isTablet() ? 64 : 56;

/** The window lies between the header and the navigation bar. */
function useMargins() {
  const isLandscape = useIsLandscape();
  const bottomSpace = useIsConnected() ? DeviceInsets.getBottomSpace() : 0;
  return isLandscape
    ? { marginBottom: Metrics.GRIDx2 + bottomSpace, marginHorizontal: DeviceInsets.getHorizontalSpace() }
    : { marginBottom: BAR_HEIGHT + Metrics.GRIDx4 + bottomSpace };
}

/** What learners say about a step, in a window of its own. */
export function StepComments({ stepId, isShown, onClose }: StepCommentsProps) {
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  const sentDraft = useSelector((state: RootState) =>
    flagSelector(state, getStepFlag(stepId, 'POST_COMMENTS_LOADING')),
  );
  const writer = useRef<CommentWriterHandle>(null);
  const [isWriting, setWriting] = useState(false);
  // Nobody's: a comment on the step itself.
  const [parentId, setParentId] = useState<number>();
  const draftName = getCommentDraft(stepId, parentId);

  const openWriter = (commentId?: number, parentUsername = '') => {
    setParentId(commentId);
    writer.current?.setPlaceholder(commentId === undefined ? t('write_a_comment') : t('reply_to', { parentUsername }));
    writer.current?.show();
  };
  return (
    <Dialog
      show={isShown}
      title={t('comments')}
      onRequestClose={onClose}
      withScrollView={false}
      dialogStyle={[styles.dialog, useMargins()]}
      testID="step-comments"
    >
      <CommentsScreenContainer stepId={stepId} isWriting={isWriting} onShowCommentInputCallback={openWriter} />
      <TRCommentWriter
        ref={writer}
        draftName={draftName}
        canSubmit={isConnected}
        isLoading={Boolean(sentDraft)}
        isSent={sentDraft === draftName}
        onVisibilityChange={setWriting}
        onSubmitCallback={(text) => void dispatch(postStepComments(stepId, text, parentId))}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({ dialog: { marginTop: HEADER_HEIGHT } });
