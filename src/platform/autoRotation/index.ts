import { requireNativeModule } from 'expo';
import { Platform } from 'react-native';
import type { AutoRotation } from './types';

interface AutoRotationModule {
  isAutoRotationEnabled(): Promise<boolean>;
}

export const autoRotation: AutoRotation = {
  isEnabled: async () =>
    Platform.OS !== 'android' || requireNativeModule<AutoRotationModule>('AutoRotation').isAutoRotationEnabled(),
};
