import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { FlagName } from '@/modules/flags/types';

/** Milliseconds after which the list shows as it is, with the check still under way. */
const PATIENCE = 2000;

/** Asks once whether the platform still has what is on the device. True as soon as it is asked. */
export function useCheck(check: () => void): boolean {
  const [isAsked, setAsked] = useState(false);
  const ask = useEffectEvent(check);
  // Before anything is painted. A screen that comes back into view starts again.
  useLayoutEffect(() => {
    if (isAsked) return;
    setAsked(true);
    ask();
  }, [isAsked]);
  return isAsked;
}

/** Whether the learner still waits for the check. A network that hangs hides nothing for long. */
export function useIsChecking(flag: FlagName): boolean {
  const isChecking = useLocalFlag(flag);
  const isConnected = useIsConnected();
  const [isPatient, setPatient] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setPatient(false), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return isChecking && isConnected && isPatient;
}
