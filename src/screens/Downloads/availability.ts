import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { useIsPatient } from '@/components/hooks/useIsPatient';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { FlagName } from '@/modules/flags/types';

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

/** Whether the learner still waits for the check. After a while the list shows as it is. */
export function useIsChecking(flag: FlagName): boolean {
  const isChecking = useLocalFlag(flag);
  const isConnected = useIsConnected();
  const isPatient = useIsPatient();
  return isChecking && isConnected && isPatient;
}
