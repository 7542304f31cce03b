import { type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { getSetting } from '@/config/buildSettings';
import { buildValues } from '@/config/buildValues';
import { untilLoginPageStands } from '@/modules/authentication/loginPage';
import { useIsConnected } from '@/modules/connection/selectors';
import { useCurrentEnv } from '@/modules/environment/selectors';
import { device } from '@/platform/device';
import { EVENTS, EventBus } from '@/services/EventBus';
import { useValue } from '@/utils/value';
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

/** Milliseconds after the first failure. Each one in a row doubles them. */
const FIRST_PAUSE = 2000;

/** Asks again where no answer came, so that nobody has to open the app anew for what a flag switches on. */
function useRepeatedQuestions(): void {
  const client = useContext(FlagClientContext);
  const { error } = useValue(client);
  const isConnected = useIsConnected();
  const failures = useRef(0);

  useEffect(() => {
    failures.current = 0;
    if (isConnected) void client.repeatQuestion();
  }, [client, isConnected]);
  useEffect(() => {
    if (!error) failures.current = 0;
    if (!error || !isConnected) return;
    const timer = setTimeout(() => void client.repeatQuestion(), FIRST_PAUSE * 2 ** failures.current);
    failures.current += 1;
    return () => clearTimeout(timer);
  }, [client, error, isConnected]);
}

/** Tells the flags who has signed in. */
export function TgglServiceContext() {
  const client = useContext(FlagClientContext);
  useRepeatedQuestions();

  useEffect(() => {
    const subscription = EventBus.subscribe(EVENTS.UPDATE_TGGL_CONTEXT, (user) => {
      void client.updateContext({ ...user, ...initialContext });
    });
    return () => EventBus.remove(subscription);
  }, [client]);

  return null;
}
