import { orientationControl } from '@/platform/orientation';
import type { Screen } from './types';

/** The app's screen is the page, whatever the monitor measures. */
export const screen: Screen = { getSize: () => orientationControl.getWindowSize() };
