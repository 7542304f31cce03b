import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import { t } from '@/i18n/i18n';
import { onTalkMute } from '@/modules/community/actions';
import { onTalkPress } from '@/modules/community/navigation/actions';
import type { TalkItem } from '@/modules/community/navigation/types';
import { isOnlineSelector } from '@/modules/community/selectors';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { shallowEqual } from '@/utils/shallowEqual';
import { UserStatus } from '../UserStatus';
import type { OnHold } from './heldRow';
import {
  BOARD_INDENT,
  BULLET_SIZE,
  Bullet,
  MutedMark,
  RowTitle,
  rowStyles,
  TALK_INDENT,
  UnreadNumber,
} from './rowLook';

interface TalkRowProps {
  talk: TalkItem;
  boardId: number;
  entityId: number;
  /** The talk lies between two people. */
  isDirect: boolean;
  /** The talk itself, or what it lies in. */
  isMuted: boolean;
  onHold: OnHold;
}

function getIcon({ isPrivateTalk, isBoard }: TalkItem): IconName {
  if (isPrivateTalk) return 'fa-solid fa-lock-keyhole';
  return isBoard ? 'fa-solid fa-chart-tree-map' : 'fa-solid fa-user-group';
}

const hasSameLook = ({ talk, ...others }: TalkRowProps, { talk: nextTalk, ...nextOthers }: TalkRowProps): boolean =>
  shallowEqual(talk, nextTalk) && shallowEqual(others, nextOthers);

/** The menu makes its records anew for every unread message. Only the talk that it is for changes its look. */
export const TalkRow = memo(function TalkRow({ talk, boardId, entityId, isDirect, isMuted, onHold }: TalkRowProps) {
  const dispatch = useDispatch();
  const { talkId, talkTitle, isFocused, nbUnread } = talk;
  return (
    <TRTouchableOpacity
      hasNeighbours
      role="button"
      aria-current={isFocused}
      onPress={() => void dispatch(onTalkPress(talkId, boardId, entityId))}
      onLongPress={() => onHold({ place: 'talk', isMuted, toggle: onTalkMute(talkId, boardId, entityId) })}
      testID={`community-talk-${talkId}`}
    >
      <View style={[rowStyles.row, isDirect ? styles.direct : styles.talk, isFocused && styles.focused]}>
        {isDirect ? <Person talk={talk} /> : <Bullet name={getIcon(talk)} />}
        <RowTitle title={talkTitle} isFocused={isFocused} />
        {isMuted && <MutedMark label={t('notifs_talk_muted')} />}
        <UnreadNumber number={nbUnread} />
      </View>
    </TRTouchableOpacity>
  );
}, hasSameLook);

function Person({ talk: { userId, firstName, lastName, picture } }: { talk: TalkItem }) {
  const isOnline = useSelector((state: RootState) => isOnlineSelector(state, userId));
  return (
    <View>
      <TRAvatar width={BULLET_SIZE} firstName={firstName} lastName={lastName} imageUrl={picture} />
      <UserStatus isOnline={isOnline} size={9} />
    </View>
  );
}

const styles = StyleSheet.create({
  talk: { marginStart: TALK_INDENT - Metrics.GRIDx1, paddingStart: Metrics.GRIDx1 },
  direct: { marginStart: BOARD_INDENT - Metrics.GRIDx1, paddingStart: Metrics.GRIDx1 },
  focused: { borderRadius: 4, backgroundColor: defaultColors.foundations.background },
});
