import type { OrientationControl } from './types';

export const orientationControl: OrientationControl = {
  lock: async () => false,
  unlock: async () => false,
  // The toolkit's window shrinks while a keyboard is open, and typing would turn a small phone to landscape.
  getWindowSize: () => {
    const page = globalThis.document?.documentElement;
    return { width: page?.clientWidth ?? 0, height: page?.clientHeight ?? 0 };
  },
};
