import { AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY, deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import type { SecureStorage } from './types';

// The app also works in the background, while the device is locked.
const OPTIONS = { keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const secureStorage: SecureStorage | undefined = {
  read: (name) => getItemAsync(name, OPTIONS),
  write: (name, secret) => (secret === null ? deleteItemAsync(name, OPTIONS) : setItemAsync(name, secret, OPTIONS)),
};
