import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Alert } from 'react-native';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { TRCommunityReactionsUsersList } from '@/components/messages/TRCommunityReactionsUsersList/TRCommunityReactionsUsersList';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import type { SheetAction } from '@/components/overlays/TRBottomSheetBox/types';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { t } from '@/i18n/i18n';
import {
  messageUser,
  pinUnpinMessage,
  postDeleteMessage,
  reactToMessage,
  refreshPinnedMessages,
  sendPinnedMessageNotification,
} from '@/modules/community/actions';
import { getMessageFlagKey, PLACE_FLAGS, type PlaceFlags } from '@/modules/community/flagKeys';
import { messageSelector } from '@/modules/community/messageSelectors';
import { boardSelector } from '@/modules/community/placeSelectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { EVENTS } from '@/services/EventBus';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { useIsBusy } from '../messages/useIsBusy';
import { PinNotificationDialog } from './PinNotificationDialog';
import { ReactMenu } from './ReactMenu';
import { type MessagePlace, rightsSelector } from './rights';

export interface MessageActionsHandle {
  /** Not while messages are on their way: they could move the held one. */
  open: (messageId: number) => void;
}

interface MessageActionsProps extends MessagePlace {
  ref?: Ref<MessageActionsHandle>;
  /** The page lists what is pinned: it is renewed, and asks nobody whether to tell the others. */
  isOfPinned?: boolean;
  /** Hears when one of the sheets shows, and when it is gone. */
  onVisibilityChanged?: (isVisible: boolean) => void;
}

function getPlaceFlags({ talkId, threadId }: MessagePlace, isOfPinned: boolean): PlaceFlags {
  if (isOfPinned) return PLACE_FLAGS.pinned(talkId);
  return threadId === undefined ? PLACE_FLAGS.talk(talkId) : PLACE_FLAGS.thread(threadId);
}

/** No message has this id. */
const NONE = 0;

/** What a page with messages offers for each of them: the menu, the question after a pin, and who has reacted. */
export function MessageActions({ ref, isOfPinned = false, onVisibilityChanged, ...place }: MessageActionsProps) {
  const { talkId, boardId } = place;
  const dispatch = useDispatch();
  const sheet = useRef<SheetHandle>(null);
  const [messageId, setMessageId] = useState(NONE);
  const latestId = useRef(NONE);
  const [isAsking, setAsking] = useState(false);
  const isGeneralBoard = useSelector((state: RootState) => boardSelector(state, boardId)?.isGeneral);

  // Somebody may delete the message while the user still chooses.
  const isGone = useSelector((state: RootState) => messageSelector(state, messageId).messageId === undefined);
  useEffect(() => {
    if (isGone) sheet.current?.hide();
  }, [isGone]);

  const isBusy = useIsBusy(getPlaceFlags(place, isOfPinned));
  useImperativeHandle(ref, () => ({
    open(heldId) {
      if (isBusy) return;
      latestId.current = heldId;
      setMessageId(heldId);
      // The sheet would still show the actions of the message before.
      setTimeout(() => sheet.current?.show());
    },
  }));
  useAppEvent(EVENTS.ON_HIDE_BOTTOM_SHEET_ACTIONS, () => sheet.current?.hide());
  // What ends late leaves the menu of another message open.
  const hide = () => {
    if (latestId.current === messageId) sheet.current?.hide();
  };
  useAppEvent(EVENTS.SHOW_PIN_NOTIFICATION_DIALOG, (pin) => {
    if (pin.isPinned && pin.messageId === messageId && !isOfPinned) setAsking(true);
  });

  return (
    <>
      <TRBottomSheetBox
        ref={sheet}
        inFront
        onVisibilityChanged={onVisibilityChanged}
        isLoading={useLocalFlag(getMessageFlagKey('DELETE_LOADING', messageId)) || isGone}
        actions={useActions(messageId, place, isOfPinned, hide)}
      />
      {/* Everybody is in the general board, and nobody sees there who has reacted. */}
      {!isGeneralBoard && <TRCommunityReactionsUsersList talkId={talkId} onVisibilityChanged={onVisibilityChanged} />}
      <PinNotificationDialog
        isOpen={isAsking}
        onClose={() => setAsking(false)}
        onSend={() => {
          dispatch(sendPinnedMessageNotification(messageId));
          setAsking(false);
        }}
      />
    </>
  );
}

function useActions(messageId: number, place: MessagePlace, isOfPinned: boolean, hide: () => void): SheetAction[] {
  const { talkId, boardId, entityId, threadId } = place;
  const dispatch = useDispatch();
  const { isPinned, ...rights } = useSelector(
    (state: RootState) => rightsSelector(state, messageId, place),
    shallowEqual,
  );

  const react = (reactionId: number) => {
    dispatch(reactToMessage(messageId, reactionId, talkId));
    hide();
  };
  const writeToAuthor = () => {
    AnalyticsService.logEvent(EventName.CommunityMessageUserClicked);
    dispatch(messageUser(messageId, hide));
  };
  const answer = () => {
    const thread = { messageId, talkId, boardId, entityId };
    // Whoever answers in a thread has read it, and writes.
    if (threadId) NavigationService.push('Thread', { ...thread, fireKeyboard: true });
    else NavigationService.navigate('Thread', { ...thread, fireKeyboard: false });
  };
  const renewPinned = () => isOfPinned && dispatch(refreshPinnedMessages(talkId));
  const finish = () => {
    hide();
    renewPinned();
  };
  const turnPin = () => {
    dispatch(pinUnpinMessage(talkId, messageId, isPinned, finish));
    renewPinned();
  };
  const remove = () => dispatch(postDeleteMessage(talkId, messageId, finish));
  const askToDelete = () =>
    Alert.alert(
      t('delete_message'),
      t('delete_message_text'),
      [
        { text: t('cancel'), style: 'cancel', onPress: hide },
        { text: t('ok'), onPress: remove },
      ],
      { cancelable: false },
    );

  const actions: [isOffered: boolean, action: SheetAction][] = [
    [rights.canReact, { content: <ReactMenu onChoose={react} />, paddingHorizontal: 0 }],
    [
      rights.canWriteToAuthor,
      {
        title: t('message_user'),
        iconName: 'fa-solid fa-envelope',
        onPress: writeToAuthor,
        keepVisibleByPressing: true,
      },
    ],
    [rights.canAnswer, { title: t('reply_message'), iconName: 'fa-solid fa-comment-lines', onPress: answer }],
    [
      rights.canPin,
      {
        title: t(isPinned ? 'unpin' : 'pin'),
        iconName: isPinned ? 'unpin-message' : 'fa-solid fa-thumbtack',
        onPress: turnPin,
        keepVisibleByPressing: true,
      },
    ],
    [
      rights.canEdit,
      {
        title: t('edit_message'),
        iconName: 'fa-solid fa-pen',
        onPress: () => NavigationService.navigate('EditMessage', { messageId, talkId }),
      },
    ],
    [
      rights.canDelete,
      {
        title: t('delete_message'),
        iconName: 'fa-solid fa-trash',
        onPress: askToDelete,
        keepVisibleByPressing: true,
      },
    ],
  ];
  return actions.flatMap(([isOffered, action]) => (isOffered ? [action] : []));
}
