import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { useOpening } from '@/components/hooks/useOpening';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { fetchThread, loadOlderThreadMessages } from '@/modules/community/actions';
import { getThreadFlagKey } from '@/modules/community/flagKeys';
import { threadCanPostMessageSelector, threadMessagesGenerator } from '@/modules/community/messageSelectors';
import type { RootState } from '@/store/current';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { MessagePage } from './MessagePage';

/** The route "Thread": the answers to a message. */
export function ThreadScreen({ route }: { route: { params: RouteParams['Thread'] } }) {
  const { messageId: threadId, talkId } = route.params;
  const dispatch = useDispatch();
  const fetch = () => dispatch(fetchThread(threadId, talkId));
  useOpening(fetch);
  const [messagesSelector] = useState(threadMessagesGenerator);
  const messages = useSelector((state: RootState) => messagesSelector(state, { threadId }));
  const canPost = useSelector((state: RootState) => threadCanPostMessageSelector(state, threadId));
  return (
    <MessagePage
      header={<TRHeader title={t('reply', { count: messages.length })} headerLeft={<TRBackButton />} />}
      place={{ ...route.params, threadId }}
      messages={messages}
      canPost={canPost}
      flags={{
        loading: getThreadFlagKey('FETCH_LOADING', threadId),
        error: getThreadFlagKey('FETCH_ERROR', threadId),
        posting: getThreadFlagKey('POST_LOADING', threadId),
      }}
      onRetry={fetch}
      onLoadOlder={() => dispatch(loadOlderThreadMessages(threadId, talkId))}
    />
  );
}
