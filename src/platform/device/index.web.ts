import { Dimensions } from 'react-native';
import type { Device } from './types';

const TABLET_SHORTER_SIDE = 600;
const SYSTEM_VERSION = /(?:Android|Windows NT|Mac OS X|iPhone OS|CPU OS) ([\d._]+)/;

export const device: Device = {
  getUserAgent: async () => navigator.userAgent,
  isTablet: () => {
    const { width, height } = Dimensions.get('window');
    return Math.min(width, height) >= TABLET_SHORTER_SIDE;
  },
  getSystemVersion: () => SYSTEM_VERSION.exec(navigator.userAgent)?.[1]?.replaceAll('_', '.') ?? '0',
};
