import type { WatchMouse } from './types';

/** Devices are zoomed with fingers alone. */
export const watchMouse: WatchMouse = () => () => undefined;
