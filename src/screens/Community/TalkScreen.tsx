import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { fetchTalk, fetchUnreadMessagesCount, loadOlderMessages } from '@/modules/community/actions';
import { getTalkFlagKey } from '@/modules/community/flagKeys';
import { canPostMessageSelector, messagesGenerator } from '@/modules/community/messageSelectors';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { MessagePage } from './MessagePage';
import { SocketsContainer } from './SocketsContainer';

const MenuButton = () => (
  <TRTouchableOpacity
    role="button"
    aria-label={t('community')}
    onPress={NavigationService.openDrawer}
    testID="community-menu-button"
  >
    <TRIcon name="fa-solid fa-bars" />
  </TRTouchableOpacity>
);

/** The route "Talk": the messages of a talk. */
export function TalkScreen({ route }: { route: { params: RouteParams['Talk'] } }) {
  const { talkId, title } = route.params;
  const dispatch = useDispatch();
  const [messagesSelector] = useState(messagesGenerator);
  const newestFirst = useSelector((state: RootState) => messagesSelector(state, { talkId }));
  const canPost = useSelector((state: RootState) => canPostMessageSelector(state, talkId));
  const hasMessages = newestFirst.length > 0;

  // The first page marks the talk as read.
  useEffect(() => {
    if (hasMessages) dispatch(fetchUnreadMessagesCount());
  }, [hasMessages, dispatch]);

  return (
    <>
      <SocketsContainer talkId={talkId} />
      <MessagePage
        header={<TRHeader title={title} headerLeft={<MenuButton />} />}
        place={route.params}
        messages={newestFirst.toReversed()}
        canPost={canPost}
        flags={{
          loading: getTalkFlagKey('FETCH_LOADING', talkId),
          error: getTalkFlagKey('FETCH_ERROR', talkId),
          posting: getTalkFlagKey('POST_LOADING', talkId),
        }}
        onRetry={() => dispatch(fetchTalk(talkId))}
        onLoadOlder={() => dispatch(loadOlderMessages(talkId))}
      />
    </>
  );
}
