import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { createValue, useValue } from '@/utils/value';
import type { Network } from './types';

const FIRST_READING_LIMIT = 1000;

const { get, set, subscribe } = createValue<boolean | undefined>(undefined);

const take = ({ isConnected }: NetworkState): void => set(isConnected ?? false);
/** What was known before stays. */
const giveUp = (): void => set(get() ?? false);

/** Begins with the first question, once. */
let watch: unknown;
function start(): void {
  watch ??= addNetworkStateListener(take);
  const limit = setTimeout(giveUp, FIRST_READING_LIMIT);
  getNetworkStateAsync()
    .then(take, giveUp)
    .finally(() => clearTimeout(limit));
}

export const network: Network = {
  get,
  subscribe: (listener) => {
    if (!watch) start();
    return subscribe(listener);
  },
};

export const useIsOnline = (): boolean | undefined => useValue(network);
