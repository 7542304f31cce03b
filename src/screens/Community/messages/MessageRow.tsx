import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRCommunityMessage } from '@/components/messages/TRCommunityMessage/TRCommunityMessage';
import { TRCommunityRepliesCounter } from '@/components/messages/TRCommunityRepliesCounter/TRCommunityRepliesCounter';
import type { TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import type { ShownMessage } from '@/modules/community/messageSelectors';
import type { TalkPlace } from '@/modules/community/types';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { PENDING_ID } from './usePendingMessage';

interface MessageRowProps extends TalkPlace {
  message: ShownMessage;
  /** Makes its head a step of a tour. */
  tourZone?: Omit<TRTourGuideZoneProps, 'children'>;
  /** By a long press. */
  onOpenActions: (messageId: number) => void;
}

/** What the card shows, wherever it stands. */
export const toCard = ({ messageId, ...message }: ShownMessage) => ({
  messageId,
  displayName: message.displayname ?? '',
  firstName: message.firstname ?? '',
  lastName: message.lastname ?? '',
  userId: message.iduser,
  picture: message.picture ?? '',
  date: message.date ?? '',
  message: message.message ?? '',
  trainingData: message.training ?? undefined,
  isPinned: message.isPinned,
  isEdited: message.isEdited,
  files: message.files,
  disabled: message.disabled,
});

/** A message in a list, with the way to its answers. */
export const MessageRow = memo(function MessageRow({
  message,
  talkId,
  boardId,
  entityId,
  tourZone,
  onOpenActions,
}: MessageRowProps) {
  const { messageId, threadMessages = [] } = message;
  const openThread = () => NavigationService.push('Thread', { messageId, talkId, boardId, entityId });
  const card = (
    <TRCommunityMessage
      {...toCard(message)}
      talkId={talkId}
      index={tourZone ? 0 : 1}
      messageTourGuideProps={tourZone}
      onPressToThread={openThread}
    />
  );
  if (messageId === PENDING_ID) {
    return (
      <View style={[styles.row, styles.pending]} aria-busy testID="community-message-pending">
        {card}
      </View>
    );
  }
  return (
    <View style={styles.row} testID={`community-message-${messageId}`}>
      <TRTouchableOpacity activeOpacity={1} onLongPress={() => onOpenActions(messageId)}>
        {card}
      </TRTouchableOpacity>
      {threadMessages.length > 0 && (
        <TRCommunityRepliesCounter threadMessagesCounter={threadMessages.length} onPress={openThread} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { paddingVertical: Metrics.GRIDx1 },
  pending: { opacity: 0.5 },
});
