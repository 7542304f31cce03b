import Constants from 'expo-constants';
import { LaunchArguments } from 'react-native-launch-arguments';
import type { LaunchRecord } from './types';

export const launchRecord: LaunchRecord = {
  // Android waits for a screen before it tells them, and a start for a message in the background has none.
  get arguments() {
    return LaunchArguments.value();
  },
  build: Constants.expoConfig?.extra ?? {},
  // The Android emulator's name for the machine that it runs on.
  defaultPlatformUrl: 'http://10.0.2.2:3002',
};
