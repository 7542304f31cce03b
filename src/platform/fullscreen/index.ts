import { doNothing } from '@/utils/doNothing';
import type { Fullscreen } from './types';

/** On a device nothing but the app is on the screen. */
export const fullscreen: Fullscreen = {
  enter: async () => undefined,
  leave: doNothing,
  onLeft: () => doNothing,
};
