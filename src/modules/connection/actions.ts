import { createAction } from '@reduxjs/toolkit';

export const toggleConnectionState = createAction('connection/toggle-connection-state', () => ({ payload: {} }));

/** Stores the state and tells the offline queue. */
export const setConnectionState = createAction('connection/set-connection-state', (isConnected: boolean) => ({
  payload: { isConnected },
}));

export const storeConnectionState = createAction('connection/store-connection-state', (isConnected: boolean) => ({
  payload: { isConnected },
}));

export const storeIpAddress = createAction('connection/store-ip-address', (ipAddress: string) => ({
  payload: { ipAddress },
}));
