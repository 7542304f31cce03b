import { useEffect, useEffectEvent, useRef } from 'react';
import { useIsConnected } from '@/modules/connection/selectors';

/** To be drawn while something could not be loaded: calls when the network comes back. */
export function OnceConnected({ onConnect }: { onConnect: () => void }) {
  const isConnected = useIsConnected();
  const wasOffline = useRef(false);
  const load = useEffectEvent(onConnect);

  useEffect(() => {
    if (!isConnected) wasOffline.current = true;
    else if (wasOffline.current) load();
  }, [isConnected]);

  return null;
}
