import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useIsConnected } from '@/modules/connection/selectors';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';

/**
 * The network comes and goes, and the address of a film or sound with it. What plays has minutes in store, and keeps the
 * one that it began with. What still waits when the network is lost goes on with the copy on the device.
 */
export function useSteadyAddress(current: string) {
  const [address, setAddress] = useState(current);
  if (!address && current) setAddress(current);
  const hasPlayed = useRef(false);
  const isConnected = useIsConnected();
  const takeCopy = useEffectEvent(() => {
    if (!hasPlayed.current && current.startsWith(FILE_SYSTEM_PATH)) setAddress(current);
  });
  useEffect(() => {
    if (!isConnected) takeCopy();
  }, [isConnected]);

  return {
    address,
    notePlaying: () => {
      hasPlayed.current = true;
    },
  };
}
