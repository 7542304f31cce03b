import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';
import { Linking } from 'react-native';
import {
  ACCESS_CONTROL,
  ACCESSIBLE,
  getGenericPassword,
  getInternetCredentials,
  getSupportedBiometryType,
  resetGenericPassword,
  resetInternetCredentials,
  STORAGE_TYPE,
  setGenericPassword,
  setInternetCredentials,
} from 'react-native-keychain';
import { storage } from '@/platform/storage';
import { isObject } from '@/utils/records';
import type { Biometrics, BiometryType } from './types';

const TYPES: BiometryType[] = ['TouchID', 'FaceID', 'Fingerprint', 'Face', 'Iris'];

const accessControl = ACCESS_CONTROL.BIOMETRY_ANY;
const accessible = ACCESSIBLE.WHEN_UNLOCKED_THIS_DEVICE_ONLY;

function failUnless(isDone: unknown): void {
  if (!isDone) throw new Error('The system keeps no credentials');
}

/** A text that is locked in, in base64. */
interface Sealed {
  iv: string;
  data: string;
}

const toEntry = (service: string): string => `biometric:${service}`;

const isSealed = (value: unknown): value is Sealed => isObject(value) && 'iv' in value && 'data' in value;

async function seal(text: string): Promise<{ key: string; sealed: Sealed }> {
  const key = await AESEncryptionKey.generate();
  const sealed = await aesEncryptAsync(new TextEncoder().encode(text), key);
  const data = await sealed.ciphertext({ includeTag: true, encoding: 'base64' });
  return { key: await key.encoded('base64'), sealed: { iv: await sealed.iv('base64'), data } };
}

async function unseal({ iv, data }: Sealed, key: string): Promise<string> {
  const sealed = AESSealedData.fromParts(iv, data);
  return new TextDecoder().decode(await aesDecryptAsync(sealed, await AESEncryptionKey.import(key, 'base64')));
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
    // Android has one store that asks its owner for reading alone. It holds 245 bytes: a key, and no token.
    write: async (service, { username, password }) => {
      const { key, sealed } = await seal(password);
      const options = { service, accessControl, accessible, storage: STORAGE_TYPE.RSA };
      failUnless(await setGenericPassword(username, key, options));
      await storage.write({ [toEntry(service)]: sealed });
    },
    read: async (service, authenticationPrompt) => {
      const sealed = await storage.read(toEntry(service));
      if (!isSealed(sealed)) return null;
      const kept = await getGenericPassword({ service, accessControl, authenticationPrompt });
      return kept ? { username: kept.username, password: await unseal(sealed, kept.password) } : null;
    },
    remove: async (service) => {
      await resetGenericPassword({ service });
      await storage.write({ [toEntry(service)]: undefined });
    },
  },

  open: {
    write: async (server, { username, password }) =>
      failUnless(await setInternetCredentials(server, username, password, { accessible })),
    read: async (server) => (await getInternetCredentials(server)) || null,
    remove: async (server) => void (await resetInternetCredentials({ server })),
  },
};
