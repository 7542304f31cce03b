import type { DeviceNetwork } from './types';

const EVENTS = ['online', 'offline'];

export const deviceNetwork: DeviceNetwork = {
  get: () => navigator.onLine,
  subscribe: (listener) => {
    for (const event of EVENTS) addEventListener(event, listener);
    return () => {
      for (const event of EVENTS) removeEventListener(event, listener);
    };
  },
};
