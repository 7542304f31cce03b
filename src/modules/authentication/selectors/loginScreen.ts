import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { User } from '@/modules/authentication/User';
import type { FirstState } from '@/store/current';
import { AuthMethods, AuthScreens } from '../constants';
import type { AuthScreen } from '../types';

const { INPUT_STATE, AUTH_STATE, CLASSIC_AUTH_STATE, QRCODE_STATE, CONFIRM_EMAIL_STATE } = AuthScreens;

/** What the login shows one after the other. The edition of one company asks for none. */
export const screensListSelector = (): AuthScreen[] => {
  const ownCompany: AuthScreen[] = [AUTH_STATE, CLASSIC_AUTH_STATE, CONFIRM_EMAIL_STATE];
  return WhiteLabelConfig.app.whiteLabel ? ownCompany : [INPUT_STATE, ...ownCompany];
};

export const initialScreenSelector = (): AuthScreen => (WhiteLabelConfig.app.whiteLabel ? AUTH_STATE : INPUT_STATE);

export const currentScreenSelector = (state: FirstState): AuthScreen =>
  state.authentication.currentScreen || initialScreenSelector();

export const showBackButtonSelector = (state: FirstState): boolean => {
  const hidden: AuthScreen[] = [initialScreenSelector(), QRCODE_STATE];
  return !hidden.includes(currentScreenSelector(state));
};

/** Where the way back leads, if anywhere. */
export function previousScreenSelector(state: FirstState): AuthScreen | undefined {
  const current = currentScreenSelector(state);
  if (current === QRCODE_STATE) return initialScreenSelector();

  const isChoiceSkipped = !WhiteLabelConfig.app.whiteLabel && !User.allowed_auths.includes(AuthMethods.SSO_AUTH);
  if (current === CLASSIC_AUTH_STATE && isChoiceSkipped) return initialScreenSelector();

  const screens = screensListSelector();
  return screens[screens.indexOf(current) - 1];
}
