import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { createValue } from '@/utils/value';
import type { DeviceNetwork } from './types';

const FIRST_READING_LIMIT = 1000;

/** What the device has reported last. Each report counts, also of the way from one network to the next. */
const report = createValue<NetworkState | undefined>(undefined);

/** What was known before stays. */
const giveUp = (): void => report.set(report.get() ?? { isConnected: false });

/** Begins with the first question, once. */
let watch: unknown;
function start(): void {
  watch ??= addNetworkStateListener(report.set);
  const limit = setTimeout(giveUp, FIRST_READING_LIMIT);
  getNetworkStateAsync()
    .then(report.set, giveUp)
    .finally(() => clearTimeout(limit));
}

export const deviceNetwork: DeviceNetwork = {
  get: () => {
    const last = report.get();
    return last && last.isConnected === true;
  },
  subscribe: (listener) => {
    if (!watch) start();
    return report.subscribe(listener);
  },
};
