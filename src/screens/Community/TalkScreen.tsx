import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { FeedbackMoment } from '@/components/feedback/FeedbackRequest/FeedbackMoment';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { useTourEvent } from '@/components/overlays/TourGuide';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { useOnceTour } from '@/components/overlays/TRTourGuideZone/useOnceTour';
import { AboveKeyboard } from '@/components/pages/AboveKeyboard/AboveKeyboard';
import { TRErrorContent } from '@/components/status/TRErrorContent/TRErrorContent';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { t } from '@/i18n/i18n';
import { PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { fetchTalk } from '@/modules/community/actions';
import { isDirectMessage } from '@/modules/community/directTalks';
import { PLACE_FLAGS } from '@/modules/community/flagKeys';
import {
  canPostMessageSelector,
  messagesGenerator,
  talkLastFetchDateSelector,
} from '@/modules/community/messageSelectors';
import { getTalkSystemMessageByEntity } from '@/modules/community/names';
import { talkNavSelector } from '@/modules/community/navigation/selectors';
import { talkPlaceSelector, talkSelector } from '@/modules/community/placeSelectors';
import { usersOnlineSelector } from '@/modules/community/selectors';
import { cleanUnreadMessagesCurrentTalk, markUnreadMessages } from '@/modules/community/storeActions';
import { isPostingWithFilesSelector } from '@/modules/community/writing';
import { ALLOWED_FLAGS } from '@/modules/flags/persisted/constants';
import { usePersistedFlag } from '@/modules/flags/persisted/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { EVENTS, EventBus } from '@/services/EventBus';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { TRCommunityNavigationHeader } from './header/TRCommunityNavigationHeader';
import { MessageActions } from './MessageActions/MessageActions';
import { MissingMessages } from './messages/MissingMessages';
import { useDiscussion, useFirstWord } from './messages/useDiscussion';
import { useIsBusy } from './messages/useIsBusy';
import { SocketsContainer } from './SocketsContainer';
import { TalkActions } from './talk/TalkActions';
import { TalkMessages } from './talk/TalkMessages';
import { useTalkBack } from './talk/useTalkBack';
import { COMMUNITY_TOUR, getMessageZone, TOUR_ZONES } from './tour';
import { WritingArea } from './writer/WritingArea';

/** Whether the talk is with one person, who is there now. */
const isPartnerOnlineSelector = (state: RootState, talkId: number): boolean => {
  const userId = talkSelector(state, talkId)?.userId;
  return userId !== undefined && usersOnlineSelector(state).includes(Number(userId));
};

/** The route "Talk": what people write to each other in one place. */
export function TalkScreen({ route }: { route: { params: RouteParams['Talk'] } }) {
  const { talkId } = route.params;
  // The menu may tell where a talk stands only after it has opened.
  const { boardId, entityId } = useSelector(
    (state: RootState) => talkPlaceSelector(state, talkId) ?? route.params,
    shallowEqual,
  );
  const place = { talkId, boardId, entityId };
  const dispatch = useDispatch();
  const talkActions = useRef<SheetHandle>(null);
  const { list, actions, writer, pending, showNewest, openActions } = useDiscussion(place);

  const newestFirst = useOwnSelector(messagesGenerator, place);
  const messages = [...newestFirst.toReversed(), ...(pending ? [pending] : [])];
  const canPost = useSelector((state: RootState) => canPostMessageSelector(state, talkId));
  const { talkTitle: title, isDefaultTalkOfBoard } = useSelector(
    (state: RootState) => talkNavSelector(state, boardId, talkId),
    shallowEqual,
  );
  const isFetched = useSelector((state: RootState) => talkLastFetchDateSelector(state, talkId) !== null);
  const isPostingFiles = useSelector((state: RootState) => isPostingWithFilesSelector(state, place));
  const isOnline = useSelector((state: RootState) => isPartnerOnlineSelector(state, talkId));
  const flags = PLACE_FLAGS.talk(talkId);
  const isLoading = useLocalFlag(flags.loading);
  const haveCome = isFetched && !isLoading;
  const isBusy = useIsBusy(flags);
  const isNoticeHidden = usePersistedFlag(ALLOWED_FLAGS.COMMUNITY_HIDE_BOARD_SYSTEM_MESSAGE);
  const isEmpty = messages.length === 0;

  useTalkBack();
  const tour = useOnceTour({
    tourKey: COMMUNITY_TOUR,
    target: PRODUCT_TOUR_TARGETS.COMMUNITY,
    isReady: haveCome,
  });
  useTourEvent(tour.eventEmitter, 'stepChange', (step) => {
    if (step?.order === TOUR_ZONES.MENU) NavigationService.openDrawer();
    if (step?.order !== TOUR_ZONES.MESSAGE) return;
    showNewest();
    NavigationService.closeDrawer();
  });

  useFirstWord(writer, haveCome, isEmpty && !tour.isDue);

  const finishPost = () => {
    dispatch(markUnreadMessages(talkId, 0));
    dispatch(cleanUnreadMessagesCurrentTalk(talkId));
    showNewest();
    EventBus.emit(EVENTS.SHOW_FEEDBACK);
  };

  const renderMessages = () => {
    if (!isEmpty) {
      return (
        <TalkMessages
          {...place}
          list={list}
          messages={messages}
          notice={
            isNoticeHidden
              ? undefined
              : getTalkSystemMessageByEntity(entityId, isDefaultTalkOfBoard, title, messages.length, canPost)
          }
          tourZone={tour.isActive ? getMessageZone(COMMUNITY_TOUR) : undefined}
          onOpenActions={openActions}
        />
      );
    }
    if (haveCome) {
      return (
        <TRErrorContent
          title={t(isDirectMessage(entityId) ? 'no_message_sent_yet' : 'no_message_posted_yet')}
          hasButton={false}
        />
      );
    }
    return <MissingMessages flags={flags} onRetry={() => dispatch(fetchTalk(talkId))} />;
  };

  return (
    <View style={styles.page}>
      <SocketsContainer talkId={talkId} />
      <TRCommunityNavigationHeader
        title={title}
        isOnline={isOnline}
        tourKey={tour.isActive ? COMMUNITY_TOUR : undefined}
        onOpenBottomSheetHeaderActions={() => talkActions.current?.show()}
      />
      <AboveKeyboard style={styles.content}>
        <View style={styles.content}>{renderMessages()}</View>
        <WritingArea writer={writer} place={place} canPost={canPost} isReady={!isBusy} onSent={finishPost} />
      </AboveKeyboard>
      <TalkActions ref={talkActions} {...place} title={title} onClose={() => talkActions.current?.hide()} />
      <MessageActions ref={actions} {...place} />
      <FeedbackMoment about="community" />
      <TROverlayLoader show={isPostingFiles} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  content: { flex: 1 },
});
