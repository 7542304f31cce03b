import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRFormTextarea } from '@/components/fields/TRFormTextarea/TRFormTextarea';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { type TranslationKey, t } from '@/i18n/i18n';
import {
  pinUnpinMessage,
  postDeleteMessage,
  postMessage,
  postUpdatedMessage,
  reactToMessage,
} from '@/modules/community/actions';
import type { ShownMessage } from '@/modules/community/messageSelectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { FlagName } from '@/modules/flags/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

type Dispatch = ReturnType<typeof useDispatch>;

interface Place extends Pick<RouteParams['Thread'], 'talkId' | 'boardId' | 'entityId'> {
  /** Absent in the talk itself. */
  threadId?: number;
}

interface MessageAction {
  name: (message: ShownMessage) => string;
  isOffered: (message: ShownMessage) => boolean | undefined;
  /** `text` is what stands in the writer. */
  run: (message: ShownMessage, place: Place, text: string) => Parameters<Dispatch>[0] | undefined;
}

const toHtml = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

const named = (key: TranslationKey) => () => t(key);

const ACTIONS: MessageAction[] = [
  {
    name: named('reply_message'),
    isOffered: ({ canAnswerMessage }) => canAnswerMessage,
    run: ({ messageId }, { talkId, boardId, entityId }) => {
      NavigationService.push('Thread', { talkId, boardId, entityId, messageId });
      return undefined;
    },
  },
  {
    name: named('edit_message'),
    isOffered: ({ canEditMessage }) => canEditMessage,
    run: ({ messageId, files }, { talkId }, text) =>
      text ? postUpdatedMessage(talkId, messageId, `<p>${toHtml(text)}</p>`, files) : undefined,
  },
  {
    name: named('delete_message'),
    isOffered: ({ canDeleteMessage, disabled }) => canDeleteMessage && !disabled,
    run: ({ messageId }, { talkId }) => postDeleteMessage(talkId, messageId),
  },
  {
    name: ({ isPinned }) => t(isPinned ? 'unpin' : 'pin'),
    isOffered: ({ canPinMessage }) => canPinMessage,
    run: ({ messageId, isPinned }, { talkId }) => pinUnpinMessage(talkId, messageId, isPinned),
  },
  {
    name: () => '👍',
    isOffered: ({ disabled }) => !disabled,
    run: ({ messageId }, { talkId }) => reactToMessage(messageId, 1, talkId),
  },
];

const getMarks = ({ isEdited, isPinned, disabled, threadMessages = [], usersReactions }: ShownMessage): string[] => [
  ...(isEdited ? [t('edited')] : []),
  ...(isPinned ? [t('pinned')] : []),
  ...(disabled ? [t('answer_deleted')] : []),
  ...(threadMessages.length > 0 ? [t('reply', { count: threadMessages.length })] : []),
  ...(usersReactions?.items[1]?.nbReactions ? [`👍 ${usersReactions.items[1].nbReactions}`] : []),
];

interface MessageProps {
  message: ShownMessage;
  onAct: (action: MessageAction) => void;
}

const Message = ({ message, onAct }: MessageProps) => (
  <View style={styles.message} testID={`community-message-${message.messageId}`}>
    <TRStyledText type="sBold">{[message.displayname, message.date, ...getMarks(message)].join(' · ')}</TRStyledText>
    <TRHtmlRenderer html={message.message} />
    <View style={styles.actions}>
      {ACTIONS.filter(({ isOffered }) => isOffered(message)).map((action) => (
        <TRButton key={action.name(message)} type="wire" text={action.name(message)} onPress={() => onAct(action)} />
      ))}
    </View>
  </View>
);

interface MessagePageProps {
  /** Drawn above the messages. */
  header: ReactNode;
  place: Place;
  /** The oldest first. */
  messages: ShownMessage[];
  canPost: boolean;
  flags: Record<'loading' | 'error' | 'posting', FlagName>;
  onRetry: () => void;
  onLoadOlder: () => void;
}

/** Messages of a talk or thread, and a writer below them. */
export function MessagePage({ header, place, messages, canPost, flags, onRetry, onLoadOlder }: MessagePageProps) {
  const dispatch = useDispatch();
  const [text, setText] = useState('');
  const isError = useLocalFlag(flags.error);
  const isPosting = useLocalFlag(flags.posting);
  const act = (message: ShownMessage) => (action: MessageAction) => {
    const request = action.run(message, place, text);
    if (request) dispatch(request);
  };
  const post = () => dispatch(postMessage(place.talkId, place.threadId, toHtml(text), () => setText('')));

  return (
    <View style={styles.page}>
      {header}
      {useLocalFlag(flags.loading) && <TRLoader />}
      {isError && messages.length === 0 && <LoadFailure onRetry={onRetry} />}
      <ScrollView contentContainerStyle={styles.messages}>
        <TRButton type="wire" text={t('load_more')} onPress={onLoadOlder} />
        {messages.map((message) => (
          <Message key={message.messageId} message={message} onAct={act(message)} />
        ))}
      </ScrollView>
      {canPost && (
        <View style={styles.writer}>
          <TRFormTextarea value={text} onChangeText={setText} accessibilityLabel={t('reply_message')} />
          <TRButton text={t('send')} isLoading={isPosting} disabled={!text} onPress={post} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  messages: { padding: Metrics.PAGE_PADDING, gap: Metrics.PAGE_PADDING },
  message: { gap: Metrics.GRIDx1 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: Metrics.GRIDx1 },
  writer: { padding: Metrics.PAGE_PADDING },
});
