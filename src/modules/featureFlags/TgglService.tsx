import { type ReactNode, useContext, useEffect, useState } from 'react';
import { getSetting } from '@/config/buildSettings';
import { buildValues } from '@/config/buildValues';
import { untilLoginPageStands } from '@/modules/authentication/loginPage';
import { useIsConnected } from '@/modules/connection/selectors';
import { useCurrentEnv } from '@/modules/environment/selectors';
import { device } from '@/platform/device';
import { EVENTS, EventBus } from '@/services/EventBus';
import { createFlagClient } from './flagClient';
import { FlagClientContext } from './useFeatureFlag';

/** What the flags depend on before anybody has signed in. */
export const initialContext = {
  mobileOS: 'android',
  mobileOSVersion: device.getSystemVersion(),
  mobileBundleIdentifier: getSetting('bundle'),
  mobileAppVersion: getSetting('displayVersion'),
};

/** Asks the service of the environment that the app has started in, and lets everything inside use its flags. */
export function TgglService({ children }: { children: ReactNode }) {
  const { TGGL_CLIENT_URL } = useCurrentEnv();
  const [client] = useState(() => createFlagClient(TGGL_CLIENT_URL, buildValues.flagsKey));
  useEffect(() => void untilLoginPageStands().then(() => client.updateContext(initialContext)), [client]);

  return <FlagClientContext value={client}>{children}</FlagClientContext>;
}

/** Tells the flags who has signed in, and when there is a network to ask for them. */
export function TgglServiceContext() {
  const client = useContext(FlagClientContext);
  const isConnected = useIsConnected();

  useEffect(() => {
    const subscription = EventBus.subscribe(EVENTS.UPDATE_TGGL_CONTEXT, (user) => {
      void client.updateContext({ ...user, ...initialContext });
    });
    return () => EventBus.remove(subscription);
  }, [client]);
  useEffect(() => {
    if (isConnected) void client.repeatQuestion();
  }, [client, isConnected]);

  return null;
}
