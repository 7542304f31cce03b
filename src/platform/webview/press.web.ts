import { isSafari } from '@/platform/device/isSafari';

/** A press in a frame counts for the page around it as well, and scripts cannot make one. */
export const isWithinPress = (): boolean => navigator.userActivation.isActive;

/** Safari does so only within a second of a press, and `isActive` does not tell when that is over. */
export const opensWindowsLater = (): boolean => !isSafari();
