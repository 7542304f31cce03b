import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { useOpening } from '@/components/hooks/useOpening';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { fetchPinnedMessages, loadMorePinnedMessages, refreshPinnedMessages } from '@/modules/community/actions';
import { PLACE_FLAGS } from '@/modules/community/flagKeys';
import {
  getNumTalkPinnedMessagesSelector,
  pinnedLastFetchDateSelector,
  pinnedMessagesGenerator,
} from '@/modules/community/messageSelectors';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { MessageActions, type MessageActionsHandle } from './MessageActions/MessageActions';
import { MessageList } from './messages/MessageList';
import { MessageRow } from './messages/MessageRow';
import { MissingMessages } from './messages/MissingMessages';

/** The route "PinnedMessages": what was pinned in a talk. */
export function PinnedMessagesScreen({ route }: { route: { params: RouteParams['PinnedMessages'] } }) {
  const { talkId, boardId, entityId } = route.params;
  const place = { talkId, boardId, entityId };
  const dispatch = useDispatch();
  const list = useRef<ListHandle>(null);
  const actions = useRef<MessageActionsHandle>(null);

  const newestFirst = useOwnSelector(pinnedMessagesGenerator, place);
  const count = useSelector((state: RootState) => getNumTalkPinnedMessagesSelector(state, talkId));
  const isFetched = useSelector((state: RootState) => pinnedLastFetchDateSelector(state, talkId) !== null);
  const flags = PLACE_FLAGS.pinned(talkId);

  const fetch = () => dispatch(fetchPinnedMessages(talkId));
  useOpening(fetch);

  const openActions = (messageId: number) => actions.current?.open(messageId);

  return (
    <View style={styles.page}>
      <TRHeader title={t('pinned_messages', { count })} headerLeft={<TRBackButton />} />
      {isFetched ? (
        <MessageList
          list={list}
          messages={newestFirst.toReversed()}
          renderMessage={(message) => <MessageRow {...place} message={message} onOpenActions={openActions} />}
          flags={flags}
          end={<View style={styles.end} />}
          tellsEnd
          onLoadOlder={() => dispatch(loadMorePinnedMessages(talkId))}
          onRefresh={() => dispatch(refreshPinnedMessages(talkId))}
          testID="pinned-messages"
        />
      ) : (
        <MissingMessages flags={flags} onRetry={fetch} />
      )}
      <MessageActions ref={actions} {...place} isOfPinned />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  end: { height: Metrics.GRIDx2 },
});
