import { useValue } from '@/utils/value';
import type { Network } from './types';

const EVENTS = ['online', 'offline'];

export const network: Network = {
  get: () => navigator.onLine,
  subscribe: (listener) => {
    for (const event of EVENTS) addEventListener(event, listener);
    return () => {
      for (const event of EVENTS) removeEventListener(event, listener);
    };
  },
};

export const useIsOnline = (): boolean | undefined => useValue(network);
