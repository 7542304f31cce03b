import { type ReactElement, type ReactNode, type RefObject, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet } from 'react-native';
import { useEndRefresh } from '@/components/lists/endRefresh/useEndRefresh';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { PagesFooter } from '@/components/lists/TRLazyLoadingFlatList/PagesFooter';
import { usePager } from '@/components/lists/TRLazyLoadingFlatList/usePager';
import { t } from '@/i18n/i18n';
import { NB_MESSAGES_PER_FETCH } from '@/modules/community/constants';
import type { PlaceFlags } from '@/modules/community/flagKeys';
import type { ShownMessage } from '@/modules/community/messageSelectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { Metrics } from '@/theme/Metrics';
import { doNothing } from '@/utils/doNothing';

interface MessageListProps {
  list: RefObject<ListHandle | null>;
  /** The oldest first. */
  messages: readonly ShownMessage[];
  renderMessage: (message: ShownMessage, index: number) => ReactNode;
  flags: PlaceFlags;
  /** Opens with this message at the top, in the place of the newest one. */
  firstMessageId?: number;
  onLoadOlder: () => void;
  onRefresh: () => void;
  /** Told how many points the reader is away from the newest message, and whether they have scrolled themselves. */
  onMove?: (distance: number, hasScrolled: boolean) => void;
  /** Stands below the newest message. */
  end?: ReactElement | null;
  /** Tells that there are no more, however few they are. */
  tellsEnd?: boolean;
  testID?: string;
}

/** In visible lengths of the list: there the next page is asked for. */
const THRESHOLD = 0.3;

/** A tour points at it, wherever the reader is. */
const NEWEST = { bottom: 1 };

const keyOf = ({ messageId }: ShownMessage): string => String(messageId);

/** Messages with the newest at their end, where it opens. Whatever comes, the reader stays with what is in view. */
export function MessageList({
  list,
  messages,
  renderMessage,
  flags,
  firstMessageId,
  onLoadOlder,
  onRefresh,
  onMove = doNothing,
  end,
  tellsEnd,
  testID,
}: MessageListProps) {
  const isRefreshing = useLocalFlag(flags.refreshing);
  const pages = {
    isLoadingMore: useLocalFlag(flags.loadingOlder),
    isLoadingMoreError: useLocalFlag(flags.olderError),
    hasLoadedAll: useLocalFlag(flags.hasAll),
    onLoadMore: onLoadOlder,
  };
  const isLong = messages.length >= NB_MESSAGES_PER_FETCH;
  const pager = usePager({
    ...pages,
    count: messages.length,
    numberPerPage: NB_MESSAGES_PER_FETCH,
    isRefreshing,
    threshold: THRESHOLD,
  });
  const hasScrolled = useRef(false);
  // The pager looks for the end of a list, and this one grows at its top.
  const place = useRef({ content: 0, visible: 0, offset: 0 });
  const [opening] = useState(() => {
    const index = messages.findIndex(({ messageId }) => messageId === firstMessageId);
    return index < 0 ? { initialScrollAtEnd: true } : { initialScrollIndex: index };
  });

  const move = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const content = nativeEvent.contentSize.height;
    const visible = nativeEvent.layoutMeasurement.height;
    const distance = Math.max(0, content - visible - nativeEvent.contentOffset.y);
    onMove(distance, hasScrolled.current);
    place.current = { content, visible, offset: distance };
    if (hasScrolled.current) pager.scroll(place.current);
  };
  const beginScroll = () => {
    hasScrolled.current = true;
    pager.beginScroll();
    // The list may have moved already, and stand at its top.
    pager.scroll(place.current);
  };

  return (
    <TRFlatList
      {...opening}
      {...useEndRefresh({ list, refreshing: isRefreshing, onRefresh })}
      listRef={list}
      data={messages}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => renderMessage(item, index)}
      alwaysRender={NEWEST}
      alignItemsAtEnd
      maintainScrollAtEnd
      maintainVisibleContentPosition
      onScroll={move}
      onUserScroll={beginScroll}
      onContentSizeChange={(_, content) => pager.resize({ content })}
      ListHeaderComponent={
        isLong || tellsEnd ? <PagesFooter {...pages} hasItems loadedAllText={t('no_older_messages')} /> : null
      }
      ListFooterComponent={end}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.content}
      testID={testID}
    />
  );
}

// Space below the newest message would be out of view whenever that is higher than the list has guessed.
const styles = StyleSheet.create({ content: { paddingTop: Metrics.GRIDx2, paddingHorizontal: Metrics.GRIDx2 } });
