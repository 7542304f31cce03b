import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { splashScreen } from '@/platform/splashScreen';
import { getStore } from '@/store/current';
import { isUserAuthenticatedSelector } from './selectors/session';

/**
 * Done when the login page stands, which does without whatever waits for this. An app that begins with something else,
 * a kept session or the ways into its one company, waits for nothing.
 */
export async function untilLoginPageStands(): Promise<void> {
  const store = getStore();
  const beginsWithLogin = !WhiteLabelConfig.app.whiteLabel && store && !isUserAuthenticatedSelector(store.getState());
  if (beginsWithLogin) await splashScreen.gone;
}
