import { runAlone } from '@/platform/locks';
import { workerNotes } from '@/platform/notifications/workerNotes';
import type { Badge } from './types';

// The worker raises it as well: see public/push.js.
const NAME = 'badge';

const readCount = async (): Promise<number> => Number((await workerNotes.read(NAME)) ?? 0);

async function put(count: number): Promise<boolean> {
  try {
    await workerNotes.write(NAME, count);
    await navigator.setAppBadge(count);
    return true;
  } catch {
    // Not every browser knows it, and not every page may.
    return false;
  }
}

export const badge: Badge = {
  setCount: (count) => runAlone(NAME, () => put(count)),
  change: (difference) => runAlone(NAME, async () => put(Math.max(0, (await readCount().catch(() => 0)) + difference))),
};
