import { type Ref, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetAction } from '@/components/overlays/TRBottomSheetBox/types';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { t } from '@/i18n/i18n';
import { onTalkMute } from '@/modules/community/actions';
import { getNumTalkPinnedMessagesSelector } from '@/modules/community/messageSelectors';
import { membersListTitleGenerator } from '@/modules/community/peopleSelectors';
import { displayMembersListSelector, talkIsMutedGenerator } from '@/modules/community/placeSelectors';
import type { TalkPlace } from '@/modules/community/types';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { useMuting } from '../useMuting';
import { useNotificationsAllowed } from '../useNotificationsAllowed';

/** The text's own form goes by the number, which stands out in it. */
const describePins = (count: number) =>
  TextFormatter.formatSemiBoldText(
    t('see_pinned_message', { count }).replace(String(count), (number) =>
      TextFormatter.wrapText(number, TextFormatter.SEMI_BOLD_PLACEHOLDER),
    ),
  );

interface TalkActionsProps extends TalkPlace {
  ref: Ref<SheetHandle>;
  title: string;
  onClose: () => void;
}

/** What can be done with a talk: its pinned messages, its members, and its notifications. */
export function TalkActions({ ref, title, onClose, ...place }: TalkActionsProps) {
  const { talkId, boardId, entityId } = place;
  const dispatch = useDispatch();
  const hasNotifications = useNotificationsAllowed();
  const pins = useSelector((state: RootState) => getNumTalkPinnedMessagesSelector(state, talkId));
  const hasMembers = useSelector((state: RootState) => displayMembersListSelector(state, place));
  const membersTitle = useOwnSelector(membersListTitleGenerator, place);
  const [isMutedSelector] = useState(() => talkIsMutedGenerator(talkId));
  const isMuted = useSelector(isMutedSelector);

  const actions: (SheetAction | false)[] = [
    pins > 0 && {
      title: describePins(pins),
      iconName: 'fa-solid fa-thumbtack',
      showArrow: true,
      onPress: () => NavigationService.navigate('PinnedMessages', place),
    },
    hasMembers && {
      title: t('see_board_members'),
      iconName: 'fa-solid fa-user-group',
      showArrow: true,
      onPress: () => NavigationService.navigate('MembersList', { title: membersTitle, talkId, entityId }),
    },
    hasNotifications && {
      title: t(isMuted ? 'unmute_notifs_this_board' : 'mute_notifs_this_board'),
      iconName: isMuted ? 'fa-solid fa-volume-xmark' : 'fa-solid fa-volume',
      onPress: () => dispatch(onTalkMute(talkId, boardId, entityId)),
      keepVisibleByPressing: true,
    },
  ];
  return (
    <TRBottomSheetBox
      ref={ref}
      inFront
      isLoading={useMuting(onClose)}
      title={title}
      actions={actions.filter((action) => action !== false)}
      numberOfLines={2}
      onClose={onClose}
    />
  );
}
