import { call, put, select, take } from 'typed-redux-saga';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { userIdSelector } from '@/modules/profile/selectors';
import { watchEvery, watchLatest } from '@/modules/workflows/watchers';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { toFormData } from '@/utils/formData';
import { catchUpTalk, handleNewSocketMessage, hearTalkEvent, readTalk } from '../actions';
import type { PermissionsAnswer } from '../answers';
import { SOCKET_EVENTS } from '../constants';
import { formatMessage } from '../formatters/messages';
import { catchUp } from '../pages';
import { talkSelector } from '../placeSelectors';
import { fetchUnreadMessagesCount } from '../sharedSagas';
import {
  editMessagePermissions,
  storeInsertedMessage,
  storeNewUnreadMessageCurrentTalk,
  storeSocketReplyInsertedMessage,
} from '../storeActions';
import { toTalkAction } from '../talkEvents';
import { findOpenThread, isTalkInView } from '../view';

/** The platform counts the talk's messages up to this one as read, and the menu shows it. */
function* reportRead(talkId: number, messageId: number) {
  try {
    yield* sendToMiddleware('POST', '/communities/setLastReadMessage', toFormData({ talkId, messageId }));
    yield* call(fetchUnreadMessagesCount);
  } catch (error) {
    reportFailure('A message could not be reported as read:', error);
  }
}

function* fetchRights(talkId: number, messageId: number, creatorId: number | string, isRead: boolean) {
  try {
    const query = `talkId=${talkId}&creatorId=${creatorId}${isRead ? '&setLastReadMessage=1' : ''}`;
    const rights = yield* getFromMiddleware<PermissionsAnswer | null>(
      `/communities/getUserPermissionsOnMessage?${query}`,
    );
    if (!rights) return;
    const { canDeleteMessage, canEditMessage, canAnswerMessage } = rights;
    yield* put(
      editMessagePermissions(messageId, Boolean(canDeleteMessage), Boolean(canEditMessage), Boolean(canAnswerMessage)),
    );
  } catch (error) {
    reportFailure('The rights on a new message are unknown:', error);
  }
}

function* handleNewSocketMessageSaga({ payload }: ReturnType<typeof handleNewSocketMessage>) {
  const { talkId, messageId, data } = payload;
  const isSeen = yield* isTalkInView(talkId);
  const message = formatMessage({ ...data, answeredMessageId: data.answeredMessage?.id });
  const isAnswer = message.answeredMessageId !== undefined;
  yield* put(
    isAnswer ? storeSocketReplyInsertedMessage(messageId, message) : storeInsertedMessage(talkId, messageId, message),
  );
  const isOwn = Number(data.iduser) === Number(yield* select(userIdSelector));
  if (isSeen && !isAnswer && !isOwn) yield* put(storeNewUnreadMessageCurrentTalk(talkId));
  if (isSeen) yield* reportRead(talkId, messageId);
  if (data.iduser) yield* fetchRights(talkId, messageId, data.iduser, isSeen);
}

function* readTalkSaga({ payload: { talkId } }: ReturnType<typeof readTalk>) {
  const newest = (yield* select(talkSelector, talkId))?.messages?.at(-1);
  if (newest !== undefined && (yield* isTalkInView(talkId))) yield* reportRead(talkId, newest);
}

/** With the thread that lies open above it. */
function* catchUpTalkSaga({ payload: { talkId } }: ReturnType<typeof catchUpTalk>) {
  try {
    yield* catchUp({ kind: 'talk', id: talkId, talkId });
    const threadId = findOpenThread(talkId);
    if (threadId) yield* catchUp({ kind: 'thread', id: threadId, talkId });
    yield* call(fetchUnreadMessagesCount);
  } catch (error) {
    reportFailure('What was written meanwhile is missing:', error);
  }
}

function* hearTalkEventSaga({ payload: { talkId, name, data } }: ReturnType<typeof hearTalkEvent>) {
  const action = toTalkAction(talkId, name, data, yield* select());
  if (action) yield* put(action);
}

const isEdit = (action: unknown): boolean => hearTalkEvent.match(action) && action.payload.name === SOCKET_EVENTS.EDIT;
const isOther = (action: unknown): boolean => hearTalkEvent.match(action) && !isEdit(action);

/**
 * The channel tells the new text of a message, but not which pictures were taken out of it: the page does. It is asked for
 * after the edit, which it would otherwise leave as it is. The platform takes a page as read, so nobody asks for it before
 * the talk is in view.
 */
function* hearEditSaga(event: ReturnType<typeof hearTalkEvent>) {
  yield* hearTalkEventSaga(event);
  const { talkId } = event.payload;
  while (!(yield* isTalkInView(talkId))) yield* take(readTalk);
  yield* put(catchUpTalk(talkId));
}

export const liveSagas = [
  watchEvery(isOther, hearTalkEventSaga),
  watchLatest(isEdit, hearEditSaga),
  watchEvery(handleNewSocketMessage, handleNewSocketMessageSaga),
  watchEvery(readTalk, readTalkSaga),
  watchEvery(catchUpTalk, catchUpTalkSaga),
];
