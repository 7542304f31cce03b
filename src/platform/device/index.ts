import { requireNativeModule } from 'expo';
import Constants from 'expo-constants';
import { DeviceType, deviceType, osVersion } from 'expo-device';
import { AccessibilityInfo, Platform } from 'react-native';
import { loadOnce } from '@/utils/loadOnce';
import type { Device } from './types';

interface UserAgentModule {
  getUserAgent(): Promise<string | null>;
}

/** An iPhone makes a web view to find out. */
const loadUserAgent = loadOnce(async () => {
  const userAgent =
    Platform.OS === 'android'
      ? await requireNativeModule<UserAgentModule>('UserAgent').getUserAgent()
      : await Constants.getWebViewUserAgentAsync();
  return userAgent ?? '';
});

export const device: Device = {
  getUserAgent: loadUserAgent,
  isTablet: () => deviceType === DeviceType.TABLET,
  isIPad: () => Platform.OS === 'ios' && Platform.isPad,
  getSystemVersion: () => String(Platform.Version ?? 0),
  getRelease: () => osVersion ?? '',
  isScreenReaderOn: () => AccessibilityInfo.isScreenReaderEnabled().catch(() => false),
};
