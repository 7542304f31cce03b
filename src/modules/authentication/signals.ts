import { createAction } from '@reduxjs/toolkit';

// What a session tells the features that keep a line to the platform.

export const initSocketIO = createAction('INIT_SOCKET_IO', () => ({ payload: {} }));
export const closeSocketIO = createAction('CLOSE_SOCKET_IO', () => ({ payload: {} }));

/** The last moment at which the store has all that the user has not sent yet. */
export const leaveSession = createAction('authentication/leave-session');
