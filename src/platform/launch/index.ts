import Constants from 'expo-constants';
import { Platform } from 'react-native';
import { LaunchArguments } from 'react-native-launch-arguments';
import type { LaunchRecord } from './types';

export const launchRecord: LaunchRecord = {
  // Android waits for a screen before it tells them, and a start for a message in the background has none.
  get arguments() {
    return LaunchArguments.value();
  },
  build: Constants.expoConfig?.extra ?? {},
  // The machine that the simulator or emulator runs on. Phones don't find the companies' names below "localhost".
  defaultPlatformUrl: Platform.OS === 'ios' ? 'http://127.0.0.1:3002' : 'http://10.0.2.2:3002',
};
