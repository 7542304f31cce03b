import { useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { t } from '@/i18n/i18n';
import { SOCKET_EVENTS } from '@/modules/community/constants';
import { userIdSelector } from '@/modules/profile/selectors';
import { TalkChannelService } from '@/services/talkChannels/TalkChannelService';
import { defaultColors } from '@/theme/colors';

interface Typer {
  id: string;
  name: string;
}

/** Milliseconds after the last signal: longer than the pause between two of them. */
const PATIENCE = 3000;

const findName = (talkId: number, id: string): string =>
  TalkChannelService.getMembersOnTalkChannel(talkId)?.get(id)?.info?.displayName || 'User';

/** Who types in the talk, in the order in which they began. */
function useTypers(talkId: number): Typer[] {
  const userId = String(useSelector(userIdSelector));
  const [typers, setTypers] = useState<Typer[]>([]);

  useEffect(() => {
    const timers = new Map<string, ReturnType<typeof setTimeout>>();
    // The channel keeps every handler for as long as it stands.
    let isGone = false;
    const hear = (id: string) => {
      setTypers((former) =>
        former.some((typer) => typer.id === id) ? former : [...former, { id, name: findName(talkId, id) }],
      );
      clearTimeout(timers.get(id));
      timers.set(
        id,
        setTimeout(() => setTypers((former) => former.filter((typer) => typer.id !== id)), PATIENCE),
      );
    };
    TalkChannelService.bindEventOnTalkChannel(talkId, SOCKET_EVENTS.TYPING, (_, { user_id = '' } = {}) => {
      // The talk may be open twice.
      if (!isGone && String(user_id) !== userId) hear(String(user_id));
    });
    return () => {
      isGone = true;
      for (const timer of timers.values()) clearTimeout(timer);
      setTypers([]);
    };
  }, [talkId, userId]);

  return typers;
}

function describe([first, second, ...others]: Typer[]): string {
  const { wrapText } = TextFormatter;
  if (!first) return '';
  if (!second) return t('user_typing', { user: wrapText(first.name) });
  if (others.length > 0) return t('users_typing');
  return t('2_users_typing', { user1: wrapText(first.name), user2: wrapText(second.name) });
}

/** Takes no room while nobody types. */
export function TRCommunityTypingIndicator({ talkId, style }: { talkId: number; style?: StyleProp<TextStyle> }) {
  const text = describe(useTypers(talkId));
  return (
    text !== '' &&
    TextFormatter.formatBoldText(text, defaultColors.grey.medium, {
      useDefaultLineHeight: true,
      style,
      testID: 'community-typing',
    })
  );
}
