import { getBadgeCountAsync, setBadgeCountAsync } from 'expo-notifications';
import { runAlone } from '@/platform/locks';
import type { Badge } from './types';

// Not every phone's home screen shows numbers.
const put = (count: number): Promise<boolean> => setBadgeCountAsync(count).catch(() => false);

export const badge: Badge = {
  setCount: (count) => runAlone('badge', () => put(count)),
  change: (difference) =>
    runAlone('badge', async () => put(Math.max(0, (await getBadgeCountAsync().catch(() => 0)) + difference))),
};
