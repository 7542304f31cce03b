import { requireNativeModule } from 'expo';
import { Platform } from 'react-native';
import { noUpdates } from './noUpdates';
import type { InAppUpdate, UpdateStatus } from './types';

interface Service extends Omit<InAppUpdate, 'onStatus'> {
  addListener(event: 'onStatus', listener: (status: UpdateStatus) => void): { remove(): void };
}

function createService(): InAppUpdate {
  const service = requireNativeModule<Service>('InAppUpdate');
  return {
    check: () => service.check(),
    onStatus: (listener) => {
      const subscription = service.addListener('onStatus', listener);
      return () => subscription.remove();
    },
    startFlexibleUpdate: () => service.startFlexibleUpdate(),
    install: () => service.install(),
  };
}

export const inAppUpdate: InAppUpdate = Platform.OS === 'android' ? createService() : noUpdates;
