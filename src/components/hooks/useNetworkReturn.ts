import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { useIsConnected } from '@/modules/connection/selectors';

/** For what could not be asked for without a network. Called before anything is painted. */
export function useNetworkReturn(onReturn: () => void): void {
  const isConnected = useIsConnected();
  const wasConnected = useRef(isConnected);
  const report = useEffectEvent(onReturn);
  useLayoutEffect(() => {
    if (isConnected && !wasConnected.current) report();
    wasConnected.current = isConnected;
  }, [isConnected]);
}
