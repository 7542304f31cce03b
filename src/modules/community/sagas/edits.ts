import { put, take } from 'typed-redux-saga';
import { watchLatest } from '@/modules/workflows/watchers';
import { catchUpTalk, hearTalkEvent, readTalk } from '../actions';
import { SOCKET_EVENTS } from '../constants';
import { isTalkInView } from '../view';

const isEdit = (action: unknown): boolean => hearTalkEvent.match(action) && action.payload.name === SOCKET_EVENTS.EDIT;

/**
 * The channel tells the new text of a message, but not which pictures were taken out of it: the page does. The platform
 * takes a page as read, so nobody asks for it before the talk is in view.
 */
function* renewEditedSaga({ payload: { talkId } }: ReturnType<typeof hearTalkEvent>) {
  while (!(yield* isTalkInView(talkId))) yield* take(readTalk);
  yield* put(catchUpTalk(talkId));
}

export const editsSagas = [watchLatest(isEdit, renewEditedSaga)];
