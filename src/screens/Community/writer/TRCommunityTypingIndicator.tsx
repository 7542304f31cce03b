import { Fragment, useEffect, useState } from 'react';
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

/** Milliseconds after a message, in which its writer's app may still tell of what was typed before. */
const ECHO = 2500;

const findName = (talkId: number, id: string): string =>
  TalkChannelService.getMembersOnTalkChannel(talkId)?.get(id)?.info?.displayName || 'User';

/** Who types in the talk, in the order in which they began. */
function useTypers(talkId: number): Typer[] {
  const userId = String(useSelector(userIdSelector));
  const [typers, setTypers] = useState<Typer[]>([]);

  useEffect(() => {
    const timers = new Map<string, ReturnType<typeof setTimeout>>();
    const lastMessages = new Map<string, number>();
    // The channel keeps every handler for as long as it stands.
    let isGone = false;
    const forget = (id: string) => setTypers((former) => former.filter((typer) => typer.id !== id));
    const hear = (id: string) => {
      setTypers((former) =>
        former.some((typer) => typer.id === id) ? former : [...former, { id, name: findName(talkId, id) }],
      );
      clearTimeout(timers.get(id));
      timers.set(
        id,
        setTimeout(() => forget(id), PATIENCE),
      );
    };
    TalkChannelService.bindEventOnTalkChannel(talkId, SOCKET_EVENTS.TYPING, (_, { user_id = '' } = {}) => {
      const id = String(user_id);
      const isOld = Date.now() - (lastMessages.get(id) ?? 0) < ECHO;
      // The talk may be open twice.
      if (!isGone && !isOld && id !== userId) hear(id);
    });
    TalkChannelService.bindEventOnTalkChannel(talkId, SOCKET_EVENTS.POST, (message) => {
      const id = String(Object(message).iduser);
      lastMessages.set(id, Date.now());
      if (!isGone) forget(id);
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

/** A common space would have no height. */
const NOTHING = '\u00A0';

/** Has its line also while nobody types: no message moves away from a finger. */
export function TRCommunityTypingIndicator({ talkId }: { talkId: number }) {
  const text = describe(useTypers(talkId));
  const line = TextFormatter.formatBoldText(text || NOTHING, defaultColors.grey.medium, {
    numberOfLines: 1,
    testID: text ? 'community-typing' : undefined,
  });
  // Some browsers put all parts of a translated text into one element, from which React could not remove them one by one.
  return <Fragment key={text}>{line}</Fragment>;
}
