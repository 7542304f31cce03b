import { createAction } from '@reduxjs/toolkit';
import type { AdminRole } from './types';

const toPayload = (environment: string, dockwellNumber?: number) => ({ payload: { environment, dockwellNumber } });

/** Switches the developer mode on for good. */
export const storeEnv = createAction('env/store-env', toPayload);

/** Asks for another environment, which ends the session. */
export const changeEnv = createAction('env/change-env', toPayload);

export const toggleEnvButton = createAction('env/show-or-hide-env-button', () => ({ payload: {} }));

export const activateDeveloperMode = createAction('env/activate-developer-mode', () => ({ payload: {} }));

export const storeAdminRoleConnected = createAction(
  'env/store-admin-role-connected',
  (adminRoleConnected: AdminRole) => ({ payload: { adminRoleConnected } }),
);
