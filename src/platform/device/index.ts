import Constants from 'expo-constants';
import { DeviceType, deviceType, osVersion } from 'expo-device';
import { AccessibilityInfo, Platform } from 'react-native';
import type { Device } from './types';

export const device: Device = {
  getUserAgent: async () => (await Constants.getWebViewUserAgentAsync()) ?? '',
  isTablet: () => deviceType === DeviceType.TABLET,
  isIPad: () => Platform.OS === 'ios' && Platform.isPad,
  getSystemVersion: () => String(Platform.Version ?? 0),
  getRelease: () => osVersion ?? '',
  isScreenReaderOn: () => AccessibilityInfo.isScreenReaderEnabled().catch(() => false),
};
