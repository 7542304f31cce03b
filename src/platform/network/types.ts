import type { Followed } from '@/utils/value';

/**
 * Whether the device is online. Absent until the first reading is there or its time has passed; from then on unknown
 * counts as offline.
 */
export type Network = Followed<boolean | undefined>;
