import { Linking } from 'react-native';
import {
  ACCESS_CONTROL,
  ACCESSIBLE,
  getGenericPassword,
  getInternetCredentials,
  getSupportedBiometryType,
  resetGenericPassword,
  resetInternetCredentials,
  setGenericPassword,
  setInternetCredentials,
} from 'react-native-keychain';
import type { Biometrics, BiometryType } from './types';

const TYPES: BiometryType[] = ['TouchID', 'FaceID', 'Fingerprint', 'Face', 'Iris'];

const accessControl = ACCESS_CONTROL.BIOMETRY_ANY;
const accessible = ACCESSIBLE.WHEN_UNLOCKED_THIS_DEVICE_ONLY;

function failUnless(isDone: unknown): void {
  if (!isDone) throw new Error('The system keeps no credentials');
}

export const biometrics: Biometrics = {
  getType: async () => {
    const name = String(await getSupportedBiometryType());
    return TYPES.find((type) => type === name) ?? null;
  },

  openSettings: async () => {
    await Linking.openSettings();
    return true;
  },

  guarded: {
    // Some systems ask the owner at every write, whatever the app would like.
    write: async (service, { username, password }) =>
      failUnless(await setGenericPassword(username, password, { service, accessControl, accessible })),
    read: async (service, authenticationPrompt) =>
      (await getGenericPassword({ service, accessControl, authenticationPrompt })) || null,
    remove: async (service) => void (await resetGenericPassword({ service })),
  },

  open: {
    write: async (server, { username, password }) =>
      failUnless(await setInternetCredentials(server, username, password, { accessible })),
    read: async (server) => (await getInternetCredentials(server)) || null,
    remove: async (server) => void (await resetInternetCredentials({ server })),
  },
};
