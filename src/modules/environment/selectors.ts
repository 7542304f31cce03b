import { createSelector } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { serverSelector } from '@/modules/authentication/selectors/session';
import { connectionStateSelector } from '@/modules/connection/selectors';
import type { FirstState } from '@/store/current';
import { EnvironmentName } from './constants';
import { INITIAL_STATE } from './reducer';
import { getDockwellMWURL, getEnvSettings } from './settings';
import type { CurrentEnv } from './types';

export const currentEnvSimpleSelector = (state: FirstState) => state.environment ?? INITIAL_STATE;

export const currentEnvSelector = createSelector(
  serverSelector,
  currentEnvSimpleSelector,
  connectionStateSelector,
  (server, environment, { isVpnConnected }): CurrentEnv => {
    const { ENV, dockwellNumber = 0, displayEnvButton = false, adminRoleConnected } = environment;
    const settings = getEnvSettings(ENV, server);
    const isReviewApp = ENV === EnvironmentName.dockwell;
    return {
      ...settings,
      MW_URL: isReviewApp ? getDockwellMWURL(dockwellNumber) : settings.MW_URL,
      ENV,
      dockwellNumber: isReviewApp ? dockwellNumber : 0,
      displayEnvButton,
      adminRoleConnected,
      hasDeveloperModeActivated: Boolean(adminRoleConnected) || isVpnConnected || environment.hasDeveloperModeActivated,
    };
  },
);

export const useCurrentEnv = () => useSelector(currentEnvSelector);
