import { lockAsync, OrientationLock } from 'expo-screen-orientation';
import { Dimensions, Platform } from 'react-native';
import type { OrientationControl } from './types';

const LOCKS = { portrait: OrientationLock.PORTRAIT_UP, landscape: OrientationLock.LANDSCAPE };

// iPhones with a notch refuse a lock that contains "upside down". Android's default would ask the user's
// auto-rotation setting instead of the sensor.
const FREE = Platform.select({ android: OrientationLock.ALL, default: OrientationLock.DEFAULT });

const apply = (lock: OrientationLock): Promise<boolean> =>
  lockAsync(lock).then(
    () => true,
    () => false,
  );

export const orientationControl: OrientationControl = {
  lock: (orientation) => apply(LOCKS[orientation]),
  unlock: () => apply(FREE),
  getWindowSize: () => Dimensions.get('window'),
};
