import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { startTestStore } from '@/modules/middleware/testSession';
import { goBack, setCurrentScreen } from '../actions';
import { AuthScreens } from '../constants';
import { authenticationSagas } from '../sagas';
import type { AuthScreen } from '../types';
import { User } from '../User';
import { currentScreenSelector, showBackButtonSelector } from './loginScreen';

const { INPUT_STATE, AUTH_STATE, CLASSIC_AUTH_STATE, QRCODE_STATE, CONFIRM_EMAIL_STATE } = AuthScreens;

test.each<[isOwnEdition: boolean, methods: string[], from: AuthScreen, to: AuthScreen, hasBackButton: boolean]>([
  [false, ['normal'], INPUT_STATE, INPUT_STATE, false],
  [false, ['sso'], AUTH_STATE, INPUT_STATE, true],
  [false, ['normal', 'sso'], CLASSIC_AUTH_STATE, AUTH_STATE, true],
  [false, ['normal', 'sso_oauth'], CLASSIC_AUTH_STATE, INPUT_STATE, true],
  [false, ['normal'], CONFIRM_EMAIL_STATE, CLASSIC_AUTH_STATE, true],
  [false, ['normal'], QRCODE_STATE, INPUT_STATE, false],
  [true, ['normal'], AUTH_STATE, AUTH_STATE, false],
  [true, ['normal'], CLASSIC_AUTH_STATE, AUTH_STATE, true],
  [true, ['normal'], QRCODE_STATE, AUTH_STATE, false],
])('white label %p, methods %p: from %p back to %p, by a button: %p', async (isOwn, methods, from, to, hasButton) => {
  WhiteLabelConfig.app.whiteLabel = isOwn;
  User.allowed_auths = methods;
  const { store } = await startTestStore(authenticationSagas);
  store.dispatch(setCurrentScreen(from));
  expect(showBackButtonSelector(store.getState())).toBe(hasButton);
  store.dispatch(goBack());
  expect(currentScreenSelector(store.getState())).toBe(to);
  store.dispatch(setCurrentScreen());
  expect(currentScreenSelector(store.getState())).toBe(isOwn ? AUTH_STATE : INPUT_STATE);
});
