import { isSafari } from '@/platform/device/isSafari';

/**
 * Safari's own cannot be relied on: in private windows it hears of no new entry, and after page changes inside a frame it
 * can stand at one that was left.
 */
export const getNavigation = (): Navigation | undefined => (isSafari() ? undefined : globalThis.navigation);
