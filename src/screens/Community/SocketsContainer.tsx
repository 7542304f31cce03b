import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { subdomainSelector, tokensSelector } from '@/modules/authentication/selectors/session';
import { fetchUnreadMessagesCount, hearTalkEvent, readTalk } from '@/modules/community/actions';
import { SOCKET_EVENTS } from '@/modules/community/constants';
import { TALK_EVENTS } from '@/modules/community/talkEvents';
import { useIsConnected } from '@/modules/connection/selectors';
import { useCurrentEnv } from '@/modules/environment/selectors';
import { TalkChannelService } from '@/services/talkChannels/TalkChannelService';

/** Statuses of a talk that is not for this learner. Some platforms refuse an outdated token with the first, too. */
const REFUSALS: unknown[] = [403, 404];

/** So many in a row are final: a busy platform can fail to bring a new token after the first. */
const LAST_REFUSAL = 3;

/** Milliseconds until a talk asks anew to be heard, unless it is refused for good. */
const PAUSE = 10_000;

/**
 * Listens to what others do in an open talk, also while another tab is in view. Whoever comes back to it sees what was
 * written meanwhile: a phone in a pocket hears nothing.
 */
export function SocketsContainer({ talkId }: { talkId: number }) {
  const dispatch = useDispatch();
  const environment = useCurrentEnv();
  const { accessToken } = useSelector(tokensSelector);
  const subdomain = useSelector(subdomainSelector);
  // The connection asks for the latest token by itself.
  const connect = useEffectEvent(() => TalkChannelService.initConnection(environment, talkId, accessToken, subdomain));

  useEffect(() => {
    connect();
    for (const name of TALK_EVENTS) {
      TalkChannelService.bindEventOnTalkChannel(talkId, name, (data) => dispatch(hearTalkEvent(talkId, name, data)));
    }
    let refusals = 0;
    let nextTry: ReturnType<typeof setTimeout> | undefined;
    // Also at first: somebody may have written since the page was asked for.
    TalkChannelService.bindEventOnTalkChannel(talkId, SOCKET_EVENTS.SUBSCRIBED, () => {
      refusals = 0;
      clearTimeout(nextTry);
      dispatch(readTalk(talkId));
    });
    // A connection that has renewed itself may have met an outdated token. Any call brings a new one, and this one takes no
    // message as read. Whoever may not listen is refused with that one too, and would go on renewing it.
    TalkChannelService.bindEventOnTalkChannel(talkId, SOCKET_EVENTS.REFUSED, (failure) => {
      refusals = REFUSALS.includes(Object(failure).status) ? refusals + 1 : 0;
      clearTimeout(nextTry);
      if (refusals >= LAST_REFUSAL) return;
      dispatch(fetchUnreadMessagesCount());
      nextTry = setTimeout(() => TalkChannelService.renewConnection(talkId), PAUSE);
    });
    return () => {
      clearTimeout(nextTry);
      TalkChannelService.resetConnection(talkId);
    };
  }, [talkId, dispatch]);

  const read = useEffectEvent(() => void dispatch(readTalk(talkId)));
  // The page that opens has asked for its messages.
  const hasOpened = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (hasOpened.current) read();
      hasOpened.current = true;
    }, []),
  );
  // Its tab comes back also where a thread lies above the talk, which is not told then.
  const navigation = useNavigation();
  useEffect(
    () =>
      navigation.getParent()?.addListener('focus', () => {
        if (!navigation.isFocused()) read();
      }),
    [navigation],
  );
  const comeBack = useEffectEvent(() => {
    TalkChannelService.renewConnection(talkId);
    read();
  });
  useEffect(() => {
    const view = AppState.addEventListener('change', (state) => {
      if (state === 'active') comeBack();
    });
    return () => view.remove();
  }, []);
  const isConnected = useIsConnected();
  const wasConnected = useRef(isConnected);
  useEffect(() => {
    if (isConnected && !wasConnected.current) comeBack();
    wasConnected.current = isConnected;
  }, [isConnected]);
  // Whoever was away for long comes back with an outdated token, which opens no connection.
  const formerToken = useRef(accessToken);
  useEffect(() => {
    if (accessToken && accessToken !== formerToken.current) TalkChannelService.renewConnection(talkId);
    formerToken.current = accessToken;
  }, [accessToken, talkId]);

  return null;
}
