import { createValue } from '@/utils/value';

/** What toasts leave free, and how many points it takes of the lower edge. */
interface KeptFree {
  bar?: object;
  height: number;
}

export const NOTHING_KEPT: KeptFree = { height: 0 };

export const keptFree = createValue(NOTHING_KEPT);
