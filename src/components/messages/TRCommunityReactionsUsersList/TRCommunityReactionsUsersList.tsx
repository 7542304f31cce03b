import { NavigationContext } from '@react-navigation/native';
import { useContext, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { useReactions } from '@/components/messages/useReactions';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { getRoleTitle } from '@/modules/community/people';
import type { ReactingUser } from '@/modules/community/types';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { EVENTS } from '@/services/EventBus';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface TRCommunityReactionsUsersListProps {
  talkId: number;
  /** Hears when the sheet shows, and when it is gone. */
  onVisibilityChanged?: (isVisible: boolean) => void;
}

/** Who has reacted to a message of the talk. It opens when somebody holds a reaction. */
export function TRCommunityReactionsUsersList({ talkId, onVisibilityChanged }: TRCommunityReactionsUsersListProps) {
  const sheet = useRef<SheetHandle>(null);
  const navigation = useContext(NavigationContext);
  const [chosen, setChosen] = useState<ChosenReaction>();

  useAppEvent(EVENTS.OPEN_USERS_REACTIONS_LIST, ({ messageId, reactionId, talkId: heldTalkId }) => {
    // A thread lies above its talk, and both have such a sheet.
    if (heldTalkId !== talkId || navigation?.isFocused() === false) return;
    setChosen({ messageId, reactionId });
    sheet.current?.show();
    AnalyticsService.logEvent(EventName.CommunityReactionsListClicked);
  });
  useAppEvent(EVENTS.ON_HIDE_BOTTOM_SHEET_ACTIONS, () => sheet.current?.hide());

  return (
    <TRBottomSheetBox
      ref={sheet}
      inFront
      onVisibilityChanged={onVisibilityChanged}
      renderCustomContent={() => chosen && <Reactions {...chosen} onChoose={setChosen} />}
    />
  );
}

interface ChosenReaction {
  messageId: number;
  reactionId: number;
}

/** So many tabs fit. Of more of them one is cut, and shows that the row goes on. */
const MAX_WHOLE_TABS = 3;
const TABS_OF_MORE = 3.7;
const ROW_HEIGHT = 68;

function Reactions({
  messageId,
  reactionId,
  onChoose,
}: ChosenReaction & { onChoose: (chosen: ChosenReaction) => void }) {
  const { width, height } = useWindowDimensions();
  const { primary } = useCustomizationColors();
  const reactions = useReactions(messageId);
  const tabWidth = width / (reactions.length > MAX_WHOLE_TABS ? TABS_OF_MORE : Math.max(reactions.length, 1));
  const index = reactions.findIndex((reaction) => reaction.reactionId === reactionId);

  const row = useRef<ScrollView>(null);
  const middle = (index + 0.5) * tabWidth - width / 2;
  useLayoutEffect(() => row.current?.scrollTo({ x: Math.max(middle, 0), animated: false }), [middle]);

  return (
    <View style={{ height: height / 4 + Spacing.VERTICAL_PADDING }}>
      <ScrollView ref={row} horizontal showsHorizontalScrollIndicator={false} style={styles.tabs} role="tablist">
        {reactions.map((reaction) => {
          const isChosen = reaction.reactionId === reactionId;
          return (
            <TRTouchableOpacity
              hasNeighbours
              key={reaction.reactionId}
              role="tab"
              aria-selected={isChosen}
              onPress={() => onChoose({ messageId, reactionId: reaction.reactionId })}
              style={[styles.tab, { width: tabWidth }, isChosen && [styles.chosen, { borderColor: primary }]]}
              testID="reaction-tab"
            >
              <TRStyledText type="xl">{reaction.emoji}</TRStyledText>
              <TRStyledText type={isChosen ? 'bold' : 'regular'} color={isChosen ? primary : undefined}>
                {reaction.count}
              </TRStyledText>
            </TRTouchableOpacity>
          );
        })}
      </ScrollView>
      <ScrollView contentContainerStyle={styles.users} nestedScrollEnabled>
        {reactions[index]?.users.map((user) => (
          <UserRow key={user.id} {...user} />
        ))}
      </ScrollView>
    </View>
  );
}

const UserRow = ({ avatar, displayName, idrole }: ReactingUser) => (
  <View style={styles.user} testID="reaction-user">
    <TRAvatar width={Metrics.GRIDx7} imageUrl={avatar ?? undefined} firstName={displayName ?? ''} />
    <View style={styles.names}>
      <TRStyledText type="semiBold">{displayName}</TRStyledText>
      <TRStyledText type="s" color={defaultColors.grey.light}>
        {getRoleTitle(Number(idrole))}
      </TRStyledText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  tabs: { flexGrow: 0, flexShrink: 0, height: ROW_HEIGHT },
  tab: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.GRIDx1,
    height: ROW_HEIGHT,
    borderBottomWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
  },
  chosen: { borderBottomWidth: 3 },
  users: { gap: Metrics.GRIDx2, padding: Spacing.PADDING },
  user: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  names: { flex: 1 },
});
