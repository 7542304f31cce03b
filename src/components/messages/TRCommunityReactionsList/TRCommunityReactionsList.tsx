import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useReactions } from '@/components/messages/useReactions';
import { reactToMessage } from '@/modules/community/actions';
import { canReactSelector } from '@/modules/community/messageSelectors';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { touchables } from '@/platform/touchables';
import { EVENTS, EventBus } from '@/services/EventBus';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface TRCommunityReactionsListProps {
  messageId: number;
  talkId: number;
}

/** A press on a reaction makes it, too, or takes it back. Whoever holds it sees who has made it. */
export function TRCommunityReactionsList({ messageId, talkId }: TRCommunityReactionsListProps) {
  const dispatch = useDispatch();
  const { primary } = useCustomizationColors();
  const canReact = useSelector((state: RootState) => canReactSelector(state, talkId));
  const reactions = useReactions(messageId);
  if (reactions.length === 0) return null;

  return (
    <View style={styles.row}>
      {reactions.map(({ reactionId, emoji, count, isOwn }, reactionTabIndex) => (
        <TRTouchableOpacity
          key={reactionId}
          role="button"
          {...touchables.tellChosen(isOwn)}
          onPress={() => canReact && dispatch(reactToMessage(messageId, reactionId, talkId))}
          onLongPress={() =>
            EventBus.emit(EVENTS.OPEN_USERS_REACTIONS_LIST, { messageId, reactionId, reactionTabIndex, talkId })
          }
          style={[styles.chip, isOwn && { borderColor: primary }]}
          testID="message-reaction"
        >
          <TRStyledText type="l">{emoji}</TRStyledText>
          <TRStyledText type={isOwn ? 'sBold' : 's'} color={isOwn ? primary : undefined}>
            {count}
          </TRStyledText>
        </TRTouchableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: Metrics.GRIDx1 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.GRIDx1,
    paddingHorizontal: Metrics.GRIDx2,
    borderWidth: 1.25,
    borderColor: defaultColors.transparent,
    borderRadius: 15,
    backgroundColor: defaultColors.foundations.background,
  },
});
