import type { UnknownAction } from '@reduxjs/toolkit';
import { buffers, eventChannel } from 'redux-saga';
import type { Socket } from 'socket.io-client';
import {
  addOnlineUser,
  decrementUnreadMessagesCount,
  incrementUnreadMessagesCount,
  removeOnlineUser,
  storeOnlineUsers,
} from '@/modules/community/storeActions';
import type { CompanyEvent } from './types';

/** Their payload names the event beside its message. */
const NOTICES = ['platform-user-online', 'platform-user-offline', 'message'];

/** Here the message itself is the event. */
const ALERTS = ['community-post-message-alert', 'community-delete-message-alert'];

export const RECONNECTED = 'reconnect';

/** Events wait for their turn. Closing the channel closes the socket. */
export const listenToCompany = (socket: Socket) =>
  eventChannel<CompanyEvent>((emit) => {
    for (const name of NOTICES) {
      socket.on(name, (notice?: { event?: string; message?: CompanyEvent['data'] }) =>
        emit({ eventname: notice?.event, data: notice?.message }),
      );
    }
    for (const name of ALERTS) socket.on(name, (alert?: { message?: CompanyEvent }) => emit(alert?.message ?? {}));
    // Only the connection below the socket tells of it.
    socket.io.on('reconnect', () => emit({ eventname: RECONNECTED }));
    return () => void socket.disconnect();
  }, buffers.expanding());

const toTalkId = ({ idtalk }: CompanyEvent): number => Number.parseInt(String(idtalk), 10);

const ACTIONS = new Map<string | undefined, (event: CompanyEvent) => UnknownAction>([
  ['community-post-message-alert', (event) => incrementUnreadMessagesCount(toTalkId(event))],
  ['community-delete-message-alert', (event) => decrementUnreadMessagesCount(toTalkId(event))],
  ['event_connected', ({ data }) => storeOnlineUsers((data?.onlineUsers ?? []).map(Number))],
  ['event_online', ({ data }) => addOnlineUser(Number(data?.userId))],
  ['event_offline', ({ data }) => removeOnlineUser(Number(data?.userId))],
]);

/** Nothing for an event that changes nothing here. */
export const toAction = (event: CompanyEvent): UnknownAction | undefined => ACTIONS.get(event.eventname)?.(event);
