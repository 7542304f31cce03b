import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useOpening } from '@/components/hooks/useOpening';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { TRCommunityMessage } from '@/components/messages/TRCommunityMessage/TRCommunityMessage';
import { AboveKeyboard } from '@/components/pages/AboveKeyboard/AboveKeyboard';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { t } from '@/i18n/i18n';
import { fetchThread, loadOlderThreadMessages, refreshThread } from '@/modules/community/actions';
import { NB_MESSAGES_PER_FETCH } from '@/modules/community/constants';
import { PLACE_FLAGS } from '@/modules/community/flagKeys';
import {
  canPostMessageSelector,
  messageSelector,
  type ShownMessage,
  threadCanPostMessageSelector,
  threadLastFetchDateSelector,
  threadMessagesGenerator,
} from '@/modules/community/messageSelectors';
import { getCommunityBoardName } from '@/modules/community/names';
import { currentBoardIdSelector } from '@/modules/community/navigation/selectors';
import { boardSelector } from '@/modules/community/placeSelectors';
import { isPostingWithFilesSelector } from '@/modules/community/writing';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { TRThreadHeader } from './header/TRThreadHeader';
import { MessageActions, type MessageActionsHandle } from './MessageActions/MessageActions';
import { type MessagePlace, MessageRow, toCard } from './messages/MessageRow';
import { useIsBusy } from './messages/useIsBusy';
import { usePendingMessage } from './messages/usePendingMessage';
import type { WriterHandle } from './writer/TRCommunityMessageWriter';
import { WritingArea } from './writer/WritingArea';

const keyOf = ({ messageId }: ShownMessage): string => String(messageId);

function boardTitleSelector(state: RootState, boardId: number): string {
  const board = boardSelector(state, boardId) ?? boardSelector(state, currentBoardIdSelector(state) ?? 0);
  return board ? getCommunityBoardName(board.boardTitle, board.isInternal || board.isGeneral) : '';
}

/** The route "Thread": a message with its answers. */
export function ThreadScreen({ route }: { route: { params: RouteParams['Thread'] } }) {
  const { messageId: threadId, talkId, boardId, entityId, fireKeyboard = false } = route.params;
  const place = { talkId, boardId, entityId, threadId };
  const dispatch = useDispatch();
  const list = useRef<ListHandle>(null);
  const writer = useRef<WriterHandle>(null);
  const actions = useRef<MessageActionsHandle>(null);

  const answers = useOwnSelector(threadMessagesGenerator, place);
  const pending = usePendingMessage(place);
  const canPost = useSelector(
    (state: RootState) => threadCanPostMessageSelector(state, threadId) || canPostMessageSelector(state, talkId),
  );
  const isDeleted = useSelector((state: RootState) => messageSelector(state, threadId).disabled);
  const isFetched = useSelector((state: RootState) => threadLastFetchDateSelector(state, threadId) !== null);
  const isPostingFiles = useSelector((state: RootState) => isPostingWithFilesSelector(state, place));
  const flags = PLACE_FLAGS.thread(threadId);
  const isLoading = useLocalFlag(flags.loading);
  const isError = useLocalFlag(flags.error);
  const isRefreshing = useLocalFlag(flags.refreshing);
  const isLoadingOlder = useLocalFlag(flags.loadingOlder);
  const isOlderError = useLocalFlag(flags.olderError);
  const hasAll = useLocalFlag(flags.hasAll);
  const isBusy = useIsBusy(flags);

  const fetch = () => dispatch(fetchThread(threadId, talkId));
  useOpening(fetch);

  const beginWriting = useEffectEvent(() => {
    if (fireKeyboard && answers.length === 0) writer.current?.focus();
  });
  useEffect(() => {
    if (!isLoading) beginWriting();
  }, [isLoading]);

  const showNewest = () => void list.current?.scrollToEnd({ animated: false });
  const isPending = pending !== undefined;
  useEffect(() => {
    if (isPending) void list.current?.scrollToEnd({ animated: false });
  }, [isPending]);

  const openActions = (messageId: number) => actions.current?.open(messageId);
  const renderAnswer = ({ item }: { item: ShownMessage }) => (
    <View style={styles.answer}>
      <MessageRow message={item} talkId={talkId} boardId={boardId} entityId={entityId} onOpenActions={openActions} />
    </View>
  );
  const renderAnswers = () => {
    if (!isFetched && isLoading) return <TRLoader />;
    if (!isFetched && isError) {
      return <FirstLoadFailure iconName="fa-solid fa-messages" onRetry={fetch} />;
    }
    return (
      <TRLazyLoadingFlatList
        listRef={list}
        data={pending ? [...answers, pending] : answers}
        keyExtractor={keyOf}
        renderItem={renderAnswer}
        maintainVisibleContentPosition
        ListHeaderComponent={<AnsweredMessage {...place} />}
        isContentContainerCentered={false}
        numberPerPage={NB_MESSAGES_PER_FETCH}
        loadedAllText={t('no_older_messages')}
        hasLoadedAll={hasAll && answers.length >= NB_MESSAGES_PER_FETCH}
        isLoadingMore={isLoadingOlder}
        isLoadingMoreError={isOlderError}
        isRefreshing={isRefreshing}
        onLoadMore={() => dispatch(loadOlderThreadMessages(threadId, talkId))}
        onRefresh={() => dispatch(refreshThread(threadId, talkId))}
        keyboardShouldPersistTaps="handled"
        testID="community-thread"
      />
    );
  };

  return (
    <View style={styles.page}>
      <TRThreadHeader
        title={t('thread')}
        subtitle={t('message_in')}
        subtitleByParams={` ${useSelector((state: RootState) => boardTitleSelector(state, boardId))}`}
      />
      <AboveKeyboard style={styles.content}>
        <View style={styles.content}>{renderAnswers()}</View>
        {!isDeleted && (
          <WritingArea
            writer={writer}
            place={place}
            canPost={canPost}
            isReady={!isBusy}
            autoFocus={fireKeyboard}
            onSent={showNewest}
          />
        )}
      </AboveKeyboard>
      <MessageActions ref={actions} {...place} />
      <TROverlayLoader show={isPostingFiles} />
    </View>
  );
}

/** The head of the thread. */
function AnsweredMessage({ threadId, talkId }: MessagePlace & { threadId: number }) {
  const message = useSelector((state: RootState) => messageSelector(state, threadId));
  return (
    <TRCommunityMessage
      {...toCard({ isPinned: false, isEdited: false, files: [], ...message, messageId: threadId })}
      talkId={talkId}
      index={1}
      isThreadMainMessage
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  content: { flex: 1 },
  answer: { paddingHorizontal: Metrics.GRIDx2 },
});
