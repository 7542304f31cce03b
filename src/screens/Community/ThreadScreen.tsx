import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useOpening } from '@/components/hooks/useOpening';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { TRCommunityMessage } from '@/components/messages/TRCommunityMessage/TRCommunityMessage';
import { AboveKeyboard } from '@/components/pages/AboveKeyboard/AboveKeyboard';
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
import { MessageActions } from './MessageActions/MessageActions';
import { MessageRow, toCard } from './messages/MessageRow';
import { MissingMessages } from './messages/MissingMessages';
import { useDiscussion, useFirstWord } from './messages/useDiscussion';
import { useIsBusy } from './messages/useIsBusy';
import { UnsentAnswer } from './writer/UnsentAnswer';
import { WritingArea } from './writer/WritingArea';

const keyOf = ({ messageId }: ShownMessage): string => String(messageId);

function boardTitleSelector(state: RootState, boardId: number): string {
  const board = boardSelector(state, boardId) ?? boardSelector(state, currentBoardIdSelector(state) ?? 0);
  return board ? getCommunityBoardName(board.boardTitle, board.isInternal || board.isGeneral) : '';
}

/** The message that is answered, as it was last: one that was deleted may be held no longer. */
function useHead(threadId: number, answers: ShownMessage[]): ShownMessage {
  const held = useSelector((state: RootState) => messageSelector(state, threadId));
  const isHeld = held.messageId !== undefined;
  const [latest, setLatest] = useState(held);
  if (isHeld && held !== latest) setLatest(held);

  const wasHeld = latest.messageId !== undefined;
  const isGone = !isHeld && (wasHeld || answers.some(({ answeredMessage }) => answeredMessage?.isRemoved));
  return {
    isPinned: false,
    isEdited: false,
    files: [],
    ...latest,
    messageId: threadId,
    disabled: held.disabled || isGone,
  };
}

/** The route "Thread": a message with its answers. */
export function ThreadScreen({ route }: { route: { params: RouteParams['Thread'] } }) {
  const { messageId: threadId, talkId, boardId, entityId, fireKeyboard = false } = route.params;
  const place = { talkId, boardId, entityId, threadId };
  const dispatch = useDispatch();
  const { list, actions, writer, pending, showNewest, openActions } = useDiscussion(place);

  const answers = useOwnSelector(threadMessagesGenerator, place);
  const canPost = useSelector(
    (state: RootState) => threadCanPostMessageSelector(state, threadId) || canPostMessageSelector(state, talkId),
  );
  const head = useHead(threadId, answers);
  const isFetched = useSelector((state: RootState) => threadLastFetchDateSelector(state, threadId) !== null);
  const isPostingFiles = useSelector((state: RootState) => isPostingWithFilesSelector(state, place));
  const flags = PLACE_FLAGS.thread(threadId);
  const isLoading = useLocalFlag(flags.loading);
  const isRefreshing = useLocalFlag(flags.refreshing);
  const isLoadingOlder = useLocalFlag(flags.loadingOlder);
  const isOlderError = useLocalFlag(flags.olderError);
  const hasAll = useLocalFlag(flags.hasAll);
  const isBusy = useIsBusy(flags);
  // There may be older answers than a full page, also when some of it were deleted since.
  const [isLong, setLong] = useState(false);
  if (!isLong && answers.length >= NB_MESSAGES_PER_FETCH) setLong(true);

  const fetch = () => dispatch(fetchThread(threadId, talkId));
  useOpening(fetch);
  useFirstWord(writer, isFetched && !isLoading, fireKeyboard && answers.length === 0);

  const renderAnswer = ({ item }: { item: ShownMessage }) => (
    <View style={styles.answer}>
      <MessageRow message={item} talkId={talkId} boardId={boardId} entityId={entityId} onOpenActions={openActions} />
    </View>
  );
  const renderAnswers = () =>
    isFetched ? (
      <TRLazyLoadingFlatList
        listRef={list}
        data={pending ? [...answers, pending] : answers}
        keyExtractor={keyOf}
        renderItem={renderAnswer}
        maintainScrollAtEnd
        maintainVisibleContentPosition
        ListHeaderComponent={<TRCommunityMessage {...toCard(head)} talkId={talkId} index={1} isThreadMainMessage />}
        isContentContainerCentered={false}
        numberPerPage={NB_MESSAGES_PER_FETCH}
        loadedAllText={isLong ? t('no_older_messages') : undefined}
        hasLoadedAll={hasAll || !isLong}
        isLoadingMore={isLoadingOlder}
        isLoadingMoreError={isOlderError}
        isRefreshing={isRefreshing}
        onLoadMore={() => dispatch(loadOlderThreadMessages(threadId, talkId))}
        onRefresh={() => dispatch(refreshThread(threadId, talkId))}
        keyboardShouldPersistTaps="handled"
        testID="community-thread"
      />
    ) : (
      <MissingMessages flags={flags} onRetry={fetch} />
    );

  return (
    <View style={styles.page}>
      <TRThreadHeader
        title={t('thread')}
        subtitle={t('message_in')}
        subtitleByParams={` ${useSelector((state: RootState) => boardTitleSelector(state, boardId))}`}
      />
      <AboveKeyboard style={styles.content}>
        <View style={styles.content}>{renderAnswers()}</View>
        {head.disabled ? (
          <UnsentAnswer place={place} />
        ) : (
          <WritingArea
            writer={writer}
            place={place}
            canPost={canPost}
            isReady={isFetched && !isBusy}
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

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  content: { flex: 1 },
  answer: { paddingHorizontal: Metrics.GRIDx2 },
});
