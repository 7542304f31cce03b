import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { useSyncExternalStore } from 'react';
import type { Network } from './types';

const FIRST_READING_LIMIT = 1000;

const listeners = new Set<() => void>();
let current: boolean | undefined;

function store(isOnline: boolean): void {
  if (isOnline === current) return;
  current = isOnline;
  for (const listener of listeners) listener();
}

const take = ({ isConnected }: NetworkState): void => store(isConnected ?? false);

/** Begins with the first question, once. */
let watch: unknown;
function start(): void {
  watch ??= addNetworkStateListener(take);
  const giveUp = setTimeout(() => store(current ?? false), FIRST_READING_LIMIT);
  getNetworkStateAsync()
    .then(take, () => store(current ?? false))
    .finally(() => clearTimeout(giveUp));
}

export const network: Network = {
  isOnline: () => current,
  subscribe: (listener) => {
    if (!watch) start();
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};

export const useIsOnline = (): boolean | undefined => useSyncExternalStore(network.subscribe, network.isOnline);
