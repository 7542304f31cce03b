import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import type { TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { Announcement } from '@/components/status/Announcement/Announcement';
import { t } from '@/i18n/i18n';
import { loadOlderMessages, refreshTalk } from '@/modules/community/actions';
import { PLACE_FLAGS } from '@/modules/community/flagKeys';
import type { ShownMessage } from '@/modules/community/messageSelectors';
import { unreadMarkSelector, unreadMessagesCurrentTalkGenerator } from '@/modules/community/placeSelectors';
import { cleanUnreadMessagesCurrentTalk, markUnreadMessages } from '@/modules/community/storeActions';
import type { TalkPlace } from '@/modules/community/types';
import { userIdSelector } from '@/modules/profile/selectors';
import type { RootState } from '@/store/current';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { MessageList } from '../messages/MessageList';
import { MessageRow } from '../messages/MessageRow';
import { PENDING_ID } from '../messages/usePendingMessage';
import { SystemMessage } from './SystemMessage';
import { ToNewest } from './ToNewest';
import { UnreadBanner } from './UnreadBanner';

interface TalkMessagesProps extends TalkPlace {
  list: RefObject<ListHandle | null>;
  /** The oldest first. */
  messages: readonly ShownMessage[];
  /** Stands below the newest message. */
  notice?: string;
  /** Of the newest message. */
  tourZone?: Omit<TRTourGuideZoneProps, 'children'>;
  onOpenActions: (messageId: number) => void;
}

/** Points from the newest message, beyond which somebody reads older ones. */
const AWAY = 200;

/** Milliseconds in which messages are told together. A text that another one follows at once would not be heard. */
const TOGETHER = 250;

/** As a screen reader says it. */
function speak({ displayname, message, training, files }: ShownMessage): string {
  // Lines would run together.
  const text = HtmlHelper.stripHtmlTags(message?.replaceAll('<', ' <')).trim();
  const isPicture = files[0]?.type === 'image';
  const attached = files.length > 0 && t(isPicture ? 'image' : 'step_types.document');
  return `${displayname}: ${text || training?.title || attached || ''}`;
}

/** Marks what comes while the reader is elsewhere in the talk. Whoever sees the newest message has read it. */
function useArrivals(talkId: number, isAway: boolean): number {
  const dispatch = useDispatch();
  const [arrivalsSelector] = useState(() => unreadMessagesCurrentTalkGenerator(talkId));
  const arrivals = useSelector(arrivalsSelector);
  useEffect(() => {
    if (arrivals > 0) dispatch(isAway ? markUnreadMessages(talkId, arrivals) : cleanUnreadMessagesCurrentTalk(talkId));
  }, [dispatch, talkId, arrivals, isAway]);
  return arrivals;
}

/** What a screen reader says of the messages that have just arrived. */
function useNews(arrivals: number, messages: readonly ShownMessage[]): string {
  const ownId = Number(useSelector(userIdSelector));
  // The reader's own message may still be on its way.
  const newestId = messages.findLast(({ messageId }) => messageId !== PENDING_ID)?.messageId ?? 0;
  const known = useRef(newestId);
  const isWaiting = useRef(false);
  const [news, setNews] = useState('');
  const tell = useEffectEvent(() => {
    const isNew = ({ messageId, iduser }: ShownMessage) => messageId > known.current && Number(iduser) !== ownId;
    const arrived = messages.filter(isNew);
    if (arrived.length > 0) setNews(arrived.map(speak).join('\n'));
    known.current = newestId;
    isWaiting.current = false;
  });
  useEffect(() => {
    isWaiting.current ||= arrivals > 0;
    if (!isWaiting.current) {
      // Pages bring others, which nobody has written just now.
      known.current = newestId;
      return;
    }
    const timer = setTimeout(() => tell(), TOGETHER);
    return () => clearTimeout(timer);
  }, [arrivals, newestId]);
  return news;
}

/** The messages of a talk, from the oldest one that was not read. */
export function TalkMessages({ list, messages, notice, tourZone, onOpenActions, ...place }: TalkMessagesProps) {
  const { talkId } = place;
  const dispatch = useDispatch();
  const unread = useSelector((state: RootState) => unreadMarkSelector(state, talkId));
  const [isAway, setAway] = useState(false);
  const news = useNews(useArrivals(talkId, isAway), messages);

  const unreadId = unread?.messageId;
  const [opensAtUnread] = useState(unreadId !== undefined);
  // Whoever has scrolled stays where they are.
  const isPlaced = useRef(false);
  const showUnread = () => {
    const index = messages.findIndex(({ messageId }) => messageId === unreadId);
    if (!isPlaced.current && index >= 0) void list.current?.scrollToIndex({ index, animated: false });
    isPlaced.current = true;
  };
  // What was held shows before the page that tells what is new.
  const followNews = useEffectEvent(showUnread);
  useEffect(() => {
    if (unreadId !== undefined && !opensAtUnread) followNews();
  }, [unreadId, opensAtUnread]);

  const follow = (distance: number, hasScrolled: boolean) => {
    setAway(distance >= AWAY);
    isPlaced.current ||= hasScrolled;
    // The list has opened where it guessed the message to be, before any was drawn.
    if (opensAtUnread) showUnread();
  };

  const [marked, setMarked] = useState<readonly number[]>([]);
  if (unreadId !== undefined && !marked.includes(unreadId)) setMarked([...marked, unreadId]);

  const newest = messages.length - 1;
  const renderMessage = (message: ShownMessage, index: number) => (
    <>
      {marked.includes(message.messageId) && (
        <UnreadBanner count={message.messageId === unreadId ? unread?.count : undefined} />
      )}
      <MessageRow
        {...place}
        message={message}
        tourZone={tourZone && index === newest ? tourZone : undefined}
        onOpenActions={onOpenActions}
      />
    </>
  );
  return (
    <View style={styles.talk}>
      <MessageList
        list={list}
        messages={messages}
        renderMessage={renderMessage}
        flags={PLACE_FLAGS.talk(talkId)}
        firstMessageId={unreadId}
        onLoadOlder={() => dispatch(loadOlderMessages(talkId))}
        onRefresh={() => dispatch(refreshTalk(talkId))}
        onMove={follow}
        end={notice ? <SystemMessage text={notice} /> : null}
        testID="community-messages"
      />
      <Announcement text={news} />
      {isAway && (
        <ToNewest
          hasUnread={unread !== undefined}
          onPress={() => void list.current?.scrollToEnd({ animated: false })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ talk: { flex: 1 } });
