import type { UnknownAction } from '@reduxjs/toolkit';
import { userIdSelector } from '@/modules/profile/selectors';
import type { RootState } from '@/store/current';
import { deleteMessage, handleNewSocketMessage } from './actions';
import type { MessageAnswer } from './answers';
import { SOCKET_EVENTS } from './constants';
import { storedMessageSelector } from './messageSelectors';
import { editMessage, updateReactions } from './storeActions';
import type { Received, ReceivedId } from './types';

/** All fields of the four events, which each have some of them. */
interface TalkEvent extends Partial<MessageAnswer> {
  reactId?: ReceivedId;
  userId?: ReceivedId;
  userRole?: ReceivedId | null;
  userAvatar?: string | null;
  userName?: string;
  reactionStatus?: Received;
}

type ToAction = (talkId: number, event: TalkEvent, state: RootState) => UnknownAction | undefined;

function toReaction(_talkId: number, event: TalkEvent, state: RootState): UnknownAction | undefined {
  const { id, reactId, userId = 0, userRole, userAvatar, userName } = event;
  if (!id || !reactId) return undefined;
  const isAdded = Boolean(event.reactionStatus);
  const change = [Number(id), Number(reactId), userId, userRole, userAvatar, userName] as const;
  if (Number(userId) !== Number(userIdSelector(state))) return updateReactions(...change, isAdded);
  // The user has reacted on another device. The own reaction only turns.
  const reaction = storedMessageSelector(state, Number(id))?.usersReactions?.items[Number(reactId)];
  return Boolean(reaction?.reacted) === isAdded ? undefined : updateReactions(...change);
}

const ACTIONS = new Map<string, ToAction>([
  [
    SOCKET_EVENTS.POST,
    (talkId, event) =>
      event.id ? handleNewSocketMessage(talkId, Number(event.id), event as MessageAnswer) : undefined,
  ],
  [SOCKET_EVENTS.REACT, toReaction],
  [SOCKET_EVENTS.DELETE, (talkId, { id }) => (id ? deleteMessage(talkId, Number(id)) : undefined)],
  [
    SOCKET_EVENTS.EDIT,
    // A message that has only pictures left has an empty text.
    (talkId, { id, content }) =>
      id && typeof content === 'string' ? editMessage(Number(id), content, talkId) : undefined,
  ],
]);

/** What the channel of an open talk can say. */
export const TALK_EVENTS: readonly string[] = [...ACTIONS.keys()];

/** Nothing for an event that changes nothing here, or lacks what it needs. */
export const toTalkAction = (talkId: number, name: string, data: unknown, state: RootState) =>
  ACTIONS.get(name)?.(talkId, Object(data), state);
