import type { Badge } from './types';

export const badge: Badge = {
  setCount: async (count) => {
    try {
      await navigator.setAppBadge(count);
      return true;
    } catch {
      // Not every browser knows it, and not every page may.
      return false;
    }
  },
};
