import { useEffect, useRef } from 'react';
import { useStore } from 'react-redux';
import { setConnectionState } from '@/modules/connection/actions';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { useIsOnline } from '@/platform/network';
import type { FirstState } from '@/store/current';

/** Tells the store whenever the network's state differs from what the store believes. */
export function useNetworkWatch(): void {
  const store = useStore<FirstState>();
  const isOnline = useIsOnline();
  const isAnnounced = useRef(false);

  useEffect(() => {
    if (isOnline === undefined) return;
    // The first time in any case: a queue saved while offline learns only so that the device is online again.
    if (isAnnounced.current && isOnline === isConnectedSelector(store.getState())) return;
    isAnnounced.current = true;
    store.dispatch(setConnectionState(isOnline));
  }, [isOnline, store]);
}
