import type { Tabs } from './types';

/** There is one app on a device. */
export const tabs: Tabs = { tell: () => undefined, listen: () => () => undefined };
