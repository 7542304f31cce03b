import { createReducer } from '@reduxjs/toolkit';
import { getArg, getStartEnvironment } from '@/config/launchArguments';
import { activateDeveloperMode, storeAdminRoleConnected, storeEnv, toggleEnvButton } from './actions';
import type { EnvironmentState } from './types';

export const INITIAL_STATE: EnvironmentState = {
  ENV: getStartEnvironment(),
  dockwellNumber: Number.parseInt(String(getArg('TARVION_E2E_TEST_DOCKWELL_NUMBER', '0')), 10) || 0,
  displayEnvButton: false,
  hasDeveloperModeActivated: false,
};

export const environmentReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeEnv, (state, { payload }) => {
      if (!payload.environment) return;
      state.ENV = payload.environment;
      state.dockwellNumber = payload.dockwellNumber;
      state.hasDeveloperModeActivated = true;
    })
    .addCase(toggleEnvButton, (state) => {
      state.displayEnvButton = !state.displayEnvButton;
    })
    .addCase(activateDeveloperMode, (state) => {
      state.hasDeveloperModeActivated = true;
    })
    .addCase(storeAdminRoleConnected, (state, { payload }) => {
      state.adminRoleConnected = payload.adminRoleConnected;
      state.hasDeveloperModeActivated = true;
    }),
);
