import { call, put, select } from 'typed-redux-saga';
import { getFromMiddleware, sendToMiddleware } from '@/modules/AuthenticatedCallLegacy';
import { userIdSelector } from '@/modules/profile/selectors';
import { awaitPage } from '@/modules/workflows/loadPage';
import { watchEvery } from '@/modules/workflows/watchers';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { toFormData } from '@/utils/formData';
import { catchUpTalk, handleNewSocketMessage, hearTalkEvent, readTalk } from '../actions';
import type { PermissionsAnswer } from '../answers';
import { SOCKET_EVENTS } from '../constants';
import { formatMessage } from '../formatters/messages';
import { catchUp, toList } from '../pages';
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

/** With the thread that lies open above it. */
function* catchUpTalkSaga({ payload: { talkId } }: Pick<ReturnType<typeof catchUpTalk>, 'payload'>) {
  try {
    yield* catchUp({ kind: 'talk', id: talkId, talkId });
    const threadId = findOpenThread(talkId);
    if (threadId) yield* catchUp({ kind: 'thread', id: threadId, talkId });
    yield* call(fetchUnreadMessagesCount);
  } catch (error) {
    reportFailure('What was written meanwhile is missing:', error);
  }
}

/** The platform takes a page as read, so nobody asks for it before the talk is in view. */
function* readTalkSaga(action: ReturnType<typeof readTalk>) {
  // Its first page is counted before: later, nothing would be new any more.
  yield* awaitPage(toList({ kind: 'talk', id: action.payload.talkId }));
  if (yield* isTalkInView(action.payload.talkId)) yield* catchUpTalkSaga(action);
}

function* hearTalkEventSaga({ payload: { talkId, name, data } }: ReturnType<typeof hearTalkEvent>) {
  const action = toTalkAction(talkId, name, data, yield* select());
  if (action) yield* put(action);
  // The channel does not tell which pictures were taken out of a message: a page does that is asked for after the edit.
  if (name === SOCKET_EVENTS.EDIT) yield* put(readTalk(talkId));
}

export const liveSagas = [
  watchEvery(hearTalkEvent, hearTalkEventSaga),
  watchEvery(handleNewSocketMessage, handleNewSocketMessageSaga),
  watchEvery(readTalk, readTalkSaga),
  watchEvery(catchUpTalk, catchUpTalkSaga),
];
