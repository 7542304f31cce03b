import { Dimensions } from 'react-native';
import type { Device } from './types';

const TABLET_SHORTER_SIDE = 600;
const SYSTEM_VERSION = /(?:Android|Windows NT|Mac OS X|iPhone OS|CPU OS) ([\d._]+)/;

/** As the page was opened: many sizes are fixed by then, and a window that is made smaller must not mix them. */
const { width, height } = Dimensions.get('window');
const isTablet = Math.min(width, height) >= TABLET_SHORTER_SIDE;

const findVersion = () => SYSTEM_VERSION.exec(navigator.userAgent)?.[1]?.replaceAll('_', '.');

export const device: Device = {
  getUserAgent: async () => navigator.userAgent,
  isTablet: () => isTablet,
  // The browser around the page keeps clear of the edges.
  isIPad: () => false,
  getSystemVersion: () => findVersion() ?? '0',
  getRelease: () => findVersion() ?? '',
  isScreenReaderOn: async () => false,
};
