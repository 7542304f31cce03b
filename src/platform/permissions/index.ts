import { Camera } from 'expo-camera';
import { AppState } from 'react-native';
import type { Permissions } from './types';

export const permissions: Permissions = {
  watchCamera: (listener) => {
    const read = () => Camera.getCameraPermissionsAsync().then(({ granted }) => listener(granted));
    void read();
    // Users answer in a window of the system, or change their mind in its settings: both send the app away.
    const watch = AppState.addEventListener('change', (state) => {
      if (state === 'active') void read();
    });
    return () => watch.remove();
  },
};
