import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { dropDraft, storeDraft } from '@/modules/drafts/actions';
import { flagSelector } from '@/modules/flags/selectors';
import { showFailure } from '@/modules/workflows/failures';
import { askIfLost, sendOnce } from '@/modules/workflows/lostAnswers';
import { onlineOrTell } from '@/modules/workflows/offline';
import { watchEvery } from '@/modules/workflows/watchers';
import { whileLoading } from '@/modules/workflows/whileLoading';
import { AnalyticsService } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { EVENTS, EventBus } from '@/services/EventBus';
import { TalkChannelService } from '@/services/talkChannels/TalkChannelService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { toFormData } from '@/utils/formData';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { readEntry } from '@/utils/parts';
import { isObject } from '@/utils/records';
import {
  deleteMessage,
  pinUnpinMessage,
  postDeleteMessage,
  postUpdatedMessage,
  sendPinnedMessageNotification,
} from '../actions';
import { getMessageFlagKey } from '../flagKeys';
import { isPinnedMessageSelector, messagesSelector, storedMessageSelector } from '../messageSelectors';
import { talkSelector } from '../placeSelectors';
import {
  decreasePinnedMessages,
  deleteMessageMyHaveParent,
  deleteThreadMessage,
  deleteThreadMessageAndUpdateParent,
  editMessage,
  increasePinnedMessages,
  removeFileFromAttachment,
  storePinUnpinMessage,
} from '../storeActions';

const tellFailure = (text: string, error: unknown): void => {
  reportFailure(text, error);
  showFailure(error);
};

/** One run for each message: a second press on the same one does nothing. */
function* oncePerMessage(key: 'EDIT_LOADING' | 'DELETE_LOADING', messageId: number, work: () => SagaGenerator<void>) {
  const flag = getMessageFlagKey(key, messageId);
  if (yield* select(flagSelector, flag)) return;
  yield* call(whileLoading<void>, flag, work);
}

function* postUpdatedMessageSaga({ payload }: ReturnType<typeof postUpdatedMessage>) {
  const { talkId, messageId, messageContent, messageFiles, former } = payload;
  const isStillThere = NavigationService.rememberPlace();
  yield* oncePerMessage('EDIT_LOADING', messageId, function* edit() {
    const fileIds = messageFiles.map(({ id }) => id);
    const form = toFormData({ messageId, messageContent });
    for (const id of fileIds) form.append('fileIds[]', String(id));
    const socketId = TalkChannelService.getSocketId(talkId);
    if (socketId) form.append('socketId', socketId);
    // Whoever goes back meanwhile finds what was not taken in the editor again.
    const draft = { written: messageContent, former };
    yield* put(storeDraft(`edit ${messageId}`, draft));
    try {
      yield* askIfLost(() => sendToMiddleware('POST', '/communities/editMessage', form));
      yield* put(dropDraft(`edit ${messageId}`, draft));
      yield* put(editMessage(messageId, messageContent, talkId));
      yield* put(removeFileFromAttachment(messageId, fileIds));
      if (isStillThere()) NavigationService.goBack();
      ToastsService.showSuccess(t('message_edited'));
    } catch (error) {
      tellFailure('A message could not be edited:', error);
    }
  });
}

/** Also for what somebody else has deleted. */
function* deleteMessageSaga({ payload: { talkId, messageId } }: Pick<ReturnType<typeof deleteMessage>, 'payload'>) {
  if (!messageId || !talkId) return;
  const message = yield* select(storedMessageSelector, messageId);
  const list = (yield* select(talkSelector, talkId))?.messages ?? [];
  if (message?.threadMessages) {
    yield* put(deleteThreadMessage(talkId, messageId));
    return;
  }
  const { items } = yield* select(messagesSelector);
  const parent = list.includes(messageId)
    ? undefined
    : list.map((id) => readEntry(items, id)).findLast((other) => other?.threadMessages?.includes(messageId));
  // The list has neither answers to answers nor what was pinned long ago.
  yield* put(
    parent
      ? deleteThreadMessageAndUpdateParent(talkId, messageId, parent)
      : deleteMessageMyHaveParent(talkId, messageId, message?.answeredMessageId),
  );
}

/** Somebody else has been quicker, or the answer to a former try was lost. */
const isGone = (failure: unknown): boolean => isObject(failure) && 'status' in failure && failure.status === 404;

function* requestDeletion(talkId: number, messageId: number) {
  const socketId = TalkChannelService.getSocketId(talkId);
  const path = ['/communities/deleteMessage', messageId, ...(socketId ? [socketId] : [])].join('/');
  try {
    yield* askIfLost(() => sendToMiddleware('DELETE', path));
  } catch (failure) {
    if (!isGone(failure)) throw failure;
  }
}

function* postDeleteMessageSaga({ payload }: ReturnType<typeof postDeleteMessage>) {
  const { talkId, messageId, onSuccess } = payload;
  yield* oncePerMessage('DELETE_LOADING', messageId, function* remove() {
    try {
      yield* requestDeletion(talkId, messageId);
      yield* deleteMessageSaga({ payload });
      ToastsService.showSuccess(t('message_deleted'));
      onSuccess?.();
    } catch (error) {
      tellFailure('A message could not be deleted:', error);
    }
  });
}

function* storePin(talkId: number, messageId: number, isPinned: boolean) {
  // A page can have brought it meanwhile, and the number of all.
  if ((yield* select(isPinnedMessageSelector, messageId)) === isPinned) return;
  yield* put(storePinUnpinMessage(messageId, isPinned));
  yield* put((isPinned ? increasePinnedMessages : decreasePinnedMessages)(talkId));
}

function* pinUnpinMessageSaga({ payload }: ReturnType<typeof pinUnpinMessage>) {
  const { talkId, messageId, isPinned, onSuccess } = payload;
  const form = toFormData({ message: messageId, action: isPinned ? 'unpin' : 'pin' });
  yield* oncePerMessage('DELETE_LOADING', messageId, function* pin() {
    try {
      const answer = yield* askIfLost(() => sendToMiddleware('POST', '/communities/pinMessage', form));
      if (!answer) throw new Error('No answer');
      AnalyticsService.logEvent(isPinned ? 'MessageUnpinned' : 'MessagePinned');
      yield* storePin(talkId, messageId, !isPinned);
      ToastsService.showSuccess(t(isPinned ? 'your_message_has_been_unpinned' : 'your_message_has_been_pinned'));
      onSuccess?.();
      if (!isPinned) EventBus.emit(EVENTS.SHOW_PIN_NOTIFICATION_DIALOG, { isPinned: true, messageId });
    } catch (error) {
      tellFailure('A message could not be pinned or unpinned:', error);
    }
  });
}

function* tellMembers(messageId: number) {
  const answer = yield* sendToMiddleware(
    'POST',
    '/communities/pinMessageNofitication',
    toFormData({ message: messageId }),
  );
  if (!answer) throw new Error('Nobody could be told of a pinned message');
}

function* sendPinnedMessageNotificationSaga({ payload }: ReturnType<typeof sendPinnedMessageNotification>) {
  if (yield* sendOnce(tellMembers(payload.messageId))) ToastsService.showSuccess(t('all_members_receive_notif'));
}

export const messagesSagas = [
  watchEvery(postUpdatedMessage, postUpdatedMessageSaga),
  watchEvery(postDeleteMessage, postDeleteMessageSaga),
  watchEvery(deleteMessage, deleteMessageSaga),
  watchEvery(pinUnpinMessage, onlineOrTell(pinUnpinMessageSaga)),
  watchEvery(sendPinnedMessageNotification, onlineOrTell(sendPinnedMessageNotificationSaga)),
];
