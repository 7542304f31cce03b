import { createReducer } from '@reduxjs/toolkit';
import { buildValues } from '@/config/buildValues';
import { storeConnectionState, storeIpAddress } from './actions';
import type { ConnectionState } from './types';

export const INITIAL_STATE: ConnectionState = { isConnected: true, isVpnConnected: false };

export const connectionReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeConnectionState, (state, { payload }) => {
      state.isConnected = payload.isConnected;
    })
    .addCase(storeIpAddress, (state, { payload }) => {
      state.isVpnConnected = btoa(payload.ipAddress) === buildValues.vpnIpAddress;
    }),
);
