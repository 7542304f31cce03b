import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import type { RootState } from '@/store/current';
import { AuthMethods, AuthScreens } from '../constants';
import type { AuthScreen } from '../types';
import { User } from '../User';

const { INPUT_STATE, AUTH_STATE, CLASSIC_AUTH_STATE, QRCODE_STATE, CONFIRM_EMAIL_STATE } = AuthScreens;

/** The login's states in their order. The scanner stands beside them. */
export function screensListSelector(): AuthScreen[] {
  const screens = [AUTH_STATE, CLASSIC_AUTH_STATE, CONFIRM_EMAIL_STATE];
  return WhiteLabelConfig.app.whiteLabel ? screens : [INPUT_STATE, ...screens];
}

export const initialScreenSelector = (): AuthScreen => (WhiteLabelConfig.app.whiteLabel ? AUTH_STATE : INPUT_STATE);

export const currentScreenSelector = (state: RootState): AuthScreen =>
  state.authentication.currentScreen || initialScreenSelector();

export const showBackButtonSelector = (state: RootState): boolean =>
  ![initialScreenSelector(), QRCODE_STATE].includes(currentScreenSelector(state));

/** Where the login's back button leads. Nothing where there is no way back. */
export function previousScreenSelector(state: RootState): AuthScreen | undefined {
  const current = currentScreenSelector(state);
  if (current === QRCODE_STATE) return initialScreenSelector();
  // Whoever had no choice of a method came straight from the company.
  const hadChoice = WhiteLabelConfig.app.whiteLabel || User.allowed_auths.includes(AuthMethods.SSO_AUTH);
  if (current === CLASSIC_AUTH_STATE && !hadChoice) return initialScreenSelector();

  const screens = screensListSelector();
  return screens[screens.indexOf(current) - 1];
}
